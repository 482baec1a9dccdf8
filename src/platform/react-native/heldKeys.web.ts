if (typeof window !== 'undefined') {
  let pressed: EventTarget | null = null;
  // A held key would otherwise also press what gets the focus when a dialog closes or opens.
  window.addEventListener(
    'keydown',
    (event) => {
      if (!event.repeat) pressed = event.target;
      if (event.target === pressed || !/^(Enter| )$/.test(event.key)) return;
      event.preventDefault();
      event.stopPropagation();
    },
    true,
  );
}
