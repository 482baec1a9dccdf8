// Serves a large file in a separate process, so that it does not slow down the test.
import { createServer } from 'node:http';

const size = Number(process.argv[2]);
const block = Buffer.alloc(1 << 20, '\0media');
const server = createServer((_, response) => {
  response.writeHead(200, { 'content-length': size, etag: '"big"' });
  let left = size;
  const send = () => {
    while (left > 0) {
      const part = block.subarray(0, Math.min(left, block.length));
      left -= part.length;
      if (!response.write(part)) return response.once('drain', send);
    }
    response.end();
  };
  send();
});
server.listen(0, '127.0.0.1', () => {
  const { port } = /** @type {import('node:net').AddressInfo} */ (server.address());
  process.send?.(port);
});
