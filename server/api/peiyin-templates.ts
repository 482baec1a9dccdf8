/*
 * Keeps the voice templates of each account. A template is an id with a fixed selection of request
 * fields; saving puts it in front in place of any entry with the same id. Voice details are not
 * stored but looked up for each listing.
 */
import { randomBytes } from 'node:crypto';
import { findVoice, voicePage } from '../dubbing/voices.ts';
import { caller } from '../host/accounts.ts';
import { jsonStore } from '../host/jsonStore.ts';
import { ApiError, type Params, type Routes } from '../host/routes.ts';

/**
 * The request fields that a template keeps. A setting that is not named here is dropped on saving,
 * without an error.
 */
const fields = [
  'voice_id',
  'emotion_id',
  'speed_rate',
  'volume_rate',
  'pitch_rate',
  'quality',
  'gen_srt',
  'audio_type',
  'narration_mode',
];

/** Keyed by account, last saved first. */
const templates = jsonStore<Params[]>('dubbing-templates');

export default {
  '/api/peiyin/template/voice/list': (params) => {
    const account = caller(params);
    const own = templates.records[account.user_code] ?? [];
    const withVoice = (template: Params) => ({
      ...template,
      voice_info: findVoice(account, template.voice_id),
    });
    return voicePage(own.map(withVoice), params);
  },
  '/api/peiyin/template/voice/remove': (params) => {
    const { user_code } = caller(params);
    const own = templates.records[user_code] ?? [];
    // An id that matches nothing leaves the list as it was and raises no error.
    templates.records[user_code] = own.filter(
      ({ template_id }) => template_id !== params.template_id,
    );
    templates.save();
  },
  '/api/peiyin/template/voice/update': (params) => {
    const account = caller(params);
    // The voice is checked only on saving. Listing looks it up again and attaches whatever
    // findVoice returns by then.
    if (!findVoice(account, params.voice_id)) throw new ApiError(400, '主播不存在或已下架');
    const template_id = params.template_id ?? `p${randomBytes(6).toString('hex')}`;
    // Takes every setting from this request, so one that is left out is not kept from the earlier
    // template.
    const template = {
      template_id,
      ...Object.fromEntries(fields.map((key) => [key, params[key]])),
    };
    const own = templates.records[account.user_code] ?? [];
    templates.records[account.user_code] = [
      template,
      ...own.filter((other) => other.template_id !== template_id),
    ];
    templates.save();
  },
} satisfies Routes;
