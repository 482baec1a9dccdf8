const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="300" height="200">
<rect width="300" height="200" fill="#2388FF"/><circle cx="90" cy="80" r="50" fill="#6BB6FF"/>
<path d="M0 200 L120 90 L190 150 L240 110 L300 200 Z" fill="#EAF3FF"/></svg>`;

/** A remote picture with its size in the URL, like the server's. */
export const samplePicture = `data:image/svg+xml,${encodeURIComponent(drawing)}#width=300&height=200`;
