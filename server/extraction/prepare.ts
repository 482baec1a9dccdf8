import { logError } from '../host/logError.ts';
import { allMediaCreated, mediaFile } from '../media/make.ts';
import { topics } from '../samples/authors.ts';
import { posts } from '../samples/posts.ts';
import { extractPost } from './post.ts';

/** Creates the most important media one at a time, so that nobody has to wait for them later. */
export async function prepareMedia(): Promise<void> {
  try {
    for (const { clip } of topics) {
      await mediaFile(`${clip}.jpg`);
      await mediaFile(`${clip}-480.mp4`);
    }
    for (const post of Object.values(posts)) {
      await extractPost(post, 'ok');
      await allMediaCreated();
    }
  } catch (error) {
    logError('The sample videos cannot be made:', error);
  }
}
