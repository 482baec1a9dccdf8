/*
 * Turns a recording of a set text into a voice that belongs to the account. The caller gets a text
 * to read, submits the recording as a verification task, and once that task has an audio address,
 * creates the voice from the task's id. Listing, renaming and deleting then work on the account's
 * saved clones, and each change is written back with saveClones.
 */
import { type Clone, clonesOf, saveClones } from '../dubbing/clones.ts';
import { voicePage } from '../dubbing/voices.ts';
import { type Account, caller, optionalCaller } from '../host/accounts.ts';
import { ApiError, type Params, type Routes } from '../host/routes.ts';
import { taskFamily } from '../host/tasks.ts';
import { picture } from '../pictures/picture.ts';
import { faceOf } from '../samples/voices.ts';

const VOICE_MAX = 3;

const texts = [
  '清晨的阳光穿过窗帘，落在还冒着热气的豆浆上。我喜欢这样的早晨，不慌不忙，把今天想做的事一件一件写下来，然后带着好心情出门。',
  '每一座城市都有自己的味道。有的藏在巷口的面馆里，有的飘在傍晚的海风中。跟着我的镜头，一起去看看那些被忽略的小小风景吧。',
  '小时候总觉得夏天很长，一根冰棍、一把蒲扇，就能过完一个下午。长大以后才明白，最珍贵的不是时间，而是陪你消磨时间的人。',
];

const guide_image = picture('voiceHints', {
  text: '怎样录得更像自己',
  lines: '找一个安静、没有回声的房间|手机离嘴一拳远，用平时的语速|完整读完上面的文案，不少于 5 秒',
});

const checks = taskFamily({
  name: 'voice-clone',
  title: '声音克隆',
  price: 0,
  status: { queued: 1, running: 2, done: 3, failed: 4 },
  input({ source_url, verify_text }) {
    // The text must equal an entry character for character, so rewording an entry rejects
    // recordings of the wording a client still shows.
    if (!texts.includes(String(verify_text))) throw new ApiError(400, '朗读文案已失效，请更换文案');
    return { source_url: String(source_url), verify_text: String(verify_text) };
  },
  // The text was compared on input; here the recording is only reduced to its audio (-vn drops any
  // video). The resulting address is what voice/create later insists on.
  async work({ source_url }, files) {
    const recording = await files.fetchSource(source_url);
    return { verify_audio_url: await files.produce('take.m4a', ['-i', recording, '-vn']) };
  },
});

/**
 * Searches the account's own clones alone, so an id that belongs to another account gives the same
 * 404 as a deleted one.
 */
function ownClone(account: Account, { voice_id }: Params): Clone {
  const clone = clonesOf(account).find((own) => own.voice_id === voice_id);
  if (!clone) throw new ApiError(404, '克隆音色不存在或已删除');
  return clone;
}

export default {
  '/api/peiyin/clone/audio-verify/text/info': (params) => {
    // Cycles through the texts, whose ids start at 1: no last id gives 0 % 3 + 1 = 1, last id 2
    // gives 3, and last id 3 wraps around to 1.
    const id = (Number(params.last_text_id ?? 0) % texts.length) + 1;
    const account = optionalCaller(params);
    return {
      verify_text: { id, text: texts[id - 1] },
      guide_image,
      clone_quota: account && { voice_count: clonesOf(account).length, voice_max: VOICE_MAX },
    };
  },
  '/api/peiyin/clone/verify-task/create': checks.create,
  '/api/peiyin/clone/verify-task/query': async (params, exchange) => {
    const check = (await checks.query(params, exchange)) as Params | undefined;
    return check && { verify_status: check.status, verify_msg: check.reason };
  },

  '/api/peiyin/clone/voice/create': (params) => {
    const account = caller(params);
    const { task_id, verify_audio_url } = checks.get(params);
    if (!verify_audio_url) throw new ApiError(400, '录音尚未通过校验');
    // The id derives from the task, so a second creation from the same task replaces the first
    // voice instead of adding another.
    const voice_id = `clone${task_id}`;
    const others = clonesOf(account).filter((own) => own.voice_id !== voice_id);
    // Counted without the clone being replaced: with three saved, repeating one of them leaves two
    // others and passes, while a new one finds three and is refused.
    if (others.length >= VOICE_MAX) throw new ApiError(400, '克隆角色额度已满');
    const voice_info = {
      voice_id,
      voice_name: `我的声音${others.length + 1}`,
      voice_des: '用我自己的声音配音',
      voice_avatar: faceOf(others.length + 70),
      voice_type: 'clone' as const,
    };
    saveClones(account, [{ voice_id, verify_audio_url, voice_info }, ...others]);
  },
  '/api/peiyin/clone/voice/list': (params) => voicePage(clonesOf(caller(params)), params),
  '/api/peiyin/clone/voice/update': (params) => {
    const account = caller(params);
    const { voice_info } = ownClone(account, params);
    if (!String(params.voice_name ?? '').trim()) throw new ApiError(400, '请输入主播名称');
    // An omitted description or avatar is stored as an empty string rather than left as it was, so
    // a client has to send all three fields.
    for (const field of ['voice_name', 'voice_des', 'voice_avatar'] as const) {
      voice_info[field] = String(params[field] ?? '');
    }
    // The loop changed voice_info in place and clonesOf is read again here, so this relies on both
    // calls returning the same objects.
    saveClones(account, clonesOf(account));
  },
  '/api/peiyin/clone/voice/delete': (params) => {
    const account = caller(params);
    const gone = ownClone(account, params);
    saveClones(
      account,
      clonesOf(account).filter((own) => own !== gone),
    );
  },
} satisfies Routes;
