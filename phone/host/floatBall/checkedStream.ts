/*
 * Loads the playlists of a stream, then offers its sections through a temporary HTTP server on the
 * loopback address. Each playlist and segment is a function in `answers`, whose index is its file
 * name, so segments are fetched and checked only when the reader asks for them. Errors in these
 * functions are kept and rethrown once the reader has finished.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type Segment, splitSegments } from '../../../src/services/hls/playlist.ts';
import { fail } from '../fail.ts';
import { fetcherOf, mediaOf, type Stream, segmentsOf } from './streamFiles.ts';

/**
 * Serves a stream to FFmpeg from this machine, with checked and decrypted segments. FFmpeg itself
 * would skip a broken segment and still report success. `use` gets a URL for each section between
 * discontinuities, as FFmpeg also loses frames there.
 */
export async function withCheckedStream(
  stream: Stream,
  use: (addresses: string[]) => Promise<void>,
): Promise<void> {
  const fetch = fetcherOf(stream);
  const [main = [], sound] = await segmentsOf(fetch, stream.url);
  const answers: (() => string | Promise<Buffer>)[] = [];
  /** Returns the URL of the response. FFmpeg requires a known extension. */
  const serve = (answer: (typeof answers)[number], extension: string) =>
    `${answers.push(answer) - 1}.${extension}`;
  const serveList = (...lines: string[]) => serve(() => ['#EXTM3U', ...lines].join('\n'), 'm3u8');

  // The segments register before the list that names them: two segments without an init take 0.ts
  // and 1.ts, and their list becomes 2.m3u8.
  function serveSegments(segments: Segment[]): string {
    const init = segments[0]?.init;
    return serveList(
      '#EXT-X-VERSION:7',
      `#EXT-X-TARGETDURATION:${Math.ceil(Math.max(...segments.map(({ seconds = 0 }) => seconds)))}`,
      ...(init ? [`#EXT-X-MAP:URI="${serve(() => mediaOf(fetch, init), 'mp4')}"`] : []),
      ...segments.flatMap((segment) => [
        `#EXTINF:${segment.seconds},`,
        serve(() => mediaOf(fetch, segment), init ? 'm4s' : 'ts'),
      ]),
      '#EXT-X-ENDLIST',
    );
  }
  const sounds = splitSegments(sound ?? []);
  const pictures = splitSegments(main);
  // Sound and picture are paired by the index of their section, so both need the same number of
  // sections.
  if (sound && sounds.length !== pictures.length) throw fail('INVALID', 'The sound does not match');
  const lists = pictures.map((segments, index) => {
    const list = serveSegments(segments);
    if (!sound) return list;
    const apart = `#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="a",NAME="a",URI="${serveSegments(sounds[index]!)}"`;
    return serveList(apart, '#EXT-X-STREAM-INF:BANDWIDTH=1,AUDIO="a"', list);
  });

  let failure: unknown;
  const server = createServer(async (request, response) => {
    try {
      // Parsing stops at the dot, so "/2.m3u8" selects answer 2. An unknown path throws here and
      // also ends as a 404.
      response.end(await answers[Number.parseInt(request.url!.slice(1), 10)]!());
    } catch (error) {
      // The first error is kept, since later ones may merely follow from it.
      failure ??= error;
      response.writeHead(404).end();
    }
  });
  await once(server.listen(0, '127.0.0.1'), 'listening');
  try {
    const { port } = server.address() as AddressInfo;
    await use(lists.map((list) => `http://127.0.0.1:${port}/${list}`));
    // The reader may have skipped the 404 and succeeded, but its result is then incomplete.
    if (failure) throw failure;
  } catch (error) {
    // The server's own error says more than the one that the reader derives from a 404.
    throw failure ?? error;
  } finally {
    // Connections kept alive by the reader would otherwise delay the closing of the server.
    server.closeAllConnections();
    server.close();
  }
}
