const root = document.getElementById('root')!;

// Layouts measure the window, so on a desktop the gallery runs in an iframe as wide as a phone.
if (window.innerWidth > 500) {
  const frame = document.createElement('iframe');
  frame.src = window.location.href;
  frame.allow = 'autoplay; clipboard-read; clipboard-write';
  root.append(frame);
} else {
  import('./Gallery').then(({ drawGallery }) => drawGallery(root));
}
