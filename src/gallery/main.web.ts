const root = document.getElementById('root')!;

// Layouts measure the window: on a desktop the gallery lies in one as wide as a phone.
if (window.innerWidth > 500) {
  const frame = document.createElement('iframe');
  frame.src = window.location.href;
  frame.allow = 'autoplay; clipboard-read; clipboard-write';
  root.append(frame);
} else {
  import('./Gallery').then(({ drawGallery }) => drawGallery(root));
}
