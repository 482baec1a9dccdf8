/**
 * Draws an element and its content on a canvas. This function is also injected into the app's own
 * pages in frames, which draw themselves, so it must not use anything outside of itself.
 */
export async function drawElement(
  element: Element,
  scale: number,
  pixelsHigh?: number,
): Promise<HTMLCanvasElement> {
  // An SVG used as an image cannot load other files, so everything it shows must be embedded as
  // data. A failed download becomes an empty blob, which costs one picture instead of the whole
  // drawing.
  async function inline(address: string): Promise<string> {
    if (address.startsWith('data:')) return address;
    const content = await fetch(address)
      .then((answer) => answer.blob())
      .catch(() => new Blob());
    return new Promise((resolve) => {
      const reader = new FileReader();
      reader.onload = () => resolve(reader.result as string);
      reader.readAsDataURL(content);
    });
  }

  // Cloning a canvas or video does not copy its pixels, so an image of the current picture takes
  // its place.
  function pictureOf(source: HTMLCanvasElement | HTMLVideoElement): HTMLElement {
    const picture = document.createElement('img');
    const video = source instanceof HTMLVideoElement;
    const canvas = document.createElement('canvas');
    canvas.width = video ? source.videoWidth : source.width;
    canvas.height = video ? source.videoHeight : source.height;
    // Drawing from a canvas without any width would throw.
    if (canvas.width) canvas.getContext('2d')?.drawImage(source, 0, 0);
    picture.src = canvas.toDataURL();
    return picture;
  }

  async function frameOf(frame: HTMLIFrameElement): Promise<HTMLElement> {
    const picture = document.createElement('img');
    picture.src = await new Promise<string>((resolve) => {
      // The reply comes through a port of its own, so answers of several frames cannot be mixed
      // up. Whichever comes first, reply or timeout, settles the promise.
      const channel = new MessageChannel();
      channel.port1.onmessage = ({ data }) => resolve(data);
      // Foreign pages do not respond.
      setTimeout(resolve, 5000, 'data:,');
      frame.contentWindow?.postMessage({ draw: scale }, '*', [channel.port2]);
    });
    return picture;
  }

  async function copy(node: Node): Promise<Node | null> {
    // Of the nodes that are not elements, only text (type 3) is kept; comments are dropped.
    if (!(node instanceof Element)) return node.nodeType === 3 ? node.cloneNode() : null;
    if (/^(script|style|noscript)$/i.test(node.tagName)) return null;
    let made = node.cloneNode() as HTMLElement | SVGElement;
    if (node instanceof HTMLCanvasElement || node instanceof HTMLVideoElement)
      made = pictureOf(node);
    if (node instanceof HTMLIFrameElement) made = await frameOf(node);
    const look = getComputedStyle(node);
    // The app's style sheets do not apply inside the SVG, so each element carries its computed
    // styles itself.
    for (const name of look) made.style.setProperty(name, look.getPropertyValue(name));
    // Skips addresses that start with `#`, which refer to a part of the document and not to a
    // file.
    const [, ground] = /url\("([^#"][^"]*)"\)/.exec(look.backgroundImage) ?? [];
    if (ground) made.style.backgroundImage = `url("${await inline(ground)}")`;
    if (node instanceof HTMLImageElement) (made as HTMLImageElement).src = await inline(node.src);
    if (node instanceof SVGImageElement) made.setAttribute('href', await inline(node.href.baseVal));
    if (node instanceof HTMLInputElement || node instanceof HTMLTextAreaElement) {
      // Typed text lives in a property that serializing ignores. An input shows its `value`
      // attribute, a text area its content.
      made.setAttribute('value', node.value);
      if (node instanceof HTMLTextAreaElement) made.textContent = node.value;
    }
    // Copies are made in parallel, but Promise.all returns them in the order of the nodes.
    const children = await Promise.all([...node.childNodes].map(copy));
    for (const child of children) if (child) made.append(child);
    return made;
  }

  const { width, height } = element.getBoundingClientRect();
  const root = (await copy(element)) as HTMLElement;
  // The element's own offset would push it out of the picture, and its own transparency would fade
  // it.
  Object.assign(root.style, { position: 'static', transform: 'none', margin: '0', opacity: '1' });
  // Boxes are painted at whole points, and a fraction would leave an empty edge.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${Math.round(width)}" height="${Math.round(height)}"><foreignObject width="100%" height="100%">${new XMLSerializer().serializeToString(root)}</foreignObject></svg>`;
  const drawing = new Image();
  drawing.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
  // Drawing before the image is decoded would leave the canvas empty.
  await drawing.decode();
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width * scale);
  // Without `pixelsHigh`, a height of 100.4 at scale 3 gives 301 pixels, while the SVG is 100
  // points high and gets stretched slightly to fit.
  canvas.height = pixelsHigh ?? Math.round(height * scale);
  canvas.getContext('2d')!.drawImage(drawing, 0, 0, canvas.width, canvas.height);
  return canvas;
}
