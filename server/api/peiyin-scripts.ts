/*
 * Keeps the dubbing scripts of each account. Both writing routes go through replace, which takes
 * the old entry out and puts any successor in front: saving passes one, deleting passes none. Only
 * the voice's id is stored, and listing looks up its details each time.
 */
import { randomBytes } from 'node:crypto';
import { findVoice } from '../dubbing/voices.ts';
import { caller } from '../host/accounts.ts';
import { jsonStore } from '../host/jsonStore.ts';
import { pageOf } from '../host/pages.ts';
import { ApiError, type Params, type Routes } from '../host/routes.ts';

type Script = Params & { text_id: string };

/** Keyed by account, last saved first. */
const scripts = jsonStore<Script[]>('dubbing-scripts');

const scriptsOf = (params: Params) => scripts.records[caller(params).user_code] ?? [];

/** Replaces the script with that id, and moves it to the front. */
function replace(params: Params, ...successor: Script[]): void {
  const own = scriptsOf(params);
  const others = own.filter(({ text_id }) => text_id !== params.text_id);
  // Equal lengths mean that nothing was taken out. That is an error only if the request named a
  // script, and it is thrown before anything is written.
  if (params.text_id && others.length === own.length) throw new ApiError(404, '脚本不存在或已删除');
  scripts.records[caller(params).user_code] = [...successor, ...others];
  scripts.save();
}

export default {
  '/api/peiyin/text/record/list': (params) => {
    const withVoice = (script: Script) => ({
      ...script,
      voice_info: findVoice(caller(params), script.voice_id),
    });
    return pageOf(scriptsOf(params).map(withVoice), params.cursor);
  },
  '/api/peiyin/text/update': (params) => {
    const { text, voice_id, emotion_id, speed_rate, volume_rate, pitch_rate } = params;
    // A new script gets "s" and 12 hex digits. The id is returned so that the client can save to
    // the same entry later.
    const text_id = String(params.text_id ?? `s${randomBytes(6).toString('hex')}`);
    const update_time = Math.floor(Date.now() / 1000);
    const voice = { voice_id, emotion_id, speed_rate, volume_rate, pitch_rate };
    // replace looks at params.text_id and not at an id generated above, so a new script does not
    // run into the 404. The entry is rebuilt whole: a setting missing from the request is not
    // carried over.
    replace(params, { text_id, text, update_time, ...voice });
    return { text_id };
  },
  '/api/peiyin/text/delete': (params) => replace(params),
} satisfies Routes;
