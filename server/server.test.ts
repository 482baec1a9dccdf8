// @vitest-environment node
import { once } from 'node:events';
import { request as httpRequest, type IncomingMessage } from 'node:http';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { startServer } from './testing.ts';

/**
 * Shared by the tests below, including the accounts that they create. Tests that change a login
 * therefore use phone numbers of their own.
 */
let server: Awaited<ReturnType<typeof startServer>>;
/**
 * Login of the account 13800001111. `beforeAll` sets it, so it has no value yet while the tables
 * of `it.each` are being built; tests have to read it when they run.
 */
let token: string;

/**
 * The part of a login's answer that the tests read. `token_info` can be passed on directly as the
 * parameters of a call that needs the token.
 */
interface Login {
  token_info: { token: string };
  user_info: { user_code: string };
}

/**
 * Requests a code before each login, because a code works once. It returns the whole answer
 * instead of the token, since a login can also end with another code, such as 305 for a pending
 * deletion.
 */
async function logIn(phone: string) {
  await server.call('/api/user/phone-sms/send', { phone });
  const info = { phone, auth_data: { code: '1234' } };
  return server.call<Login>('/api/user/login/phone-sms', { openid: phone, info });
}

/**
 * Surrounds the link with other text, as in a message copied from an app, so the server has to
 * find the link itself. `more` adds parameters such as a cursor or a line, and being spread last,
 * it could also replace the others.
 */
const extract = <Info>(link: string, more: object = {}) =>
  server.call<{ source_info: Info }>('/api/source-parse/mix', {
    token,
    content: `看看这个 ${link} 复制打开`,
    ...more,
  });

// Starting the server may take up to 30 seconds, which is longer than Vitest allows a hook by
// default.
beforeAll(async () => {
  server = await startServer();
  token = (await logIn('13800001111')).data.token_info.token;
}, 30_000);
afterAll(() => server.stop());

/**
 * These matchers check the type of a value and not its content, so an empty string passes as well.
 */
const text = expect.any(String);
const number = expect.any(Number);
const yesOrNo = expect.any(Boolean);
/**
 * Passes if at least one entry has the given fields. It doesn't check the other entries, but an
 * empty list fails.
 */
const listOf = (entry: object) => expect.arrayContaining([expect.objectContaining(entry)]);
const actions = listOf({ type: text, value: expect.any(Object) });
/**
 * Checks one tool with at least one action, as the matchers are nested.
 */
const tools = listOf({ item_id: text, title: text, icon: text, actions });
const user = { user_code: text, nick_name: text, credits: number };
const question = listOf({ title: text, image: text, icon: text, author: text, actions });

// Each row gives a path, its parameters without the token, and the part of the data that must be
// present. Extra fields in an answer are ignored, but an array written out literally must match in
// length and order: the batch result needs exactly four groups, from video to text, and
// `launch_images` has to be empty.
describe('responds in the format that the app expects', () => {
  it.each<[path: string, params: object, data: object]>([
    [
      '/api/tamble/common/cc',
      { binary_version: '2.3.0' },
      {
        common_info: { is_show_splash: yesOrNo, source_parse_url_rule: text },
        app_version_info: { latest_version: '2.3.0', is_force_update: false, android_url: text },
      },
    ],
    [
      '/api/tamble/main/cc',
      {},
      {
        is_reviewing: false,
        oss_info: {
          aliyun: { bucket: text, region: text, endpoint: text },
          tencent: { bucket: text, region: text },
          cdn_domain: text,
        },
        launch_images: [],
      },
    ],
    ['/api/tamble/feature/recommend', {}, {}],
    ['/api/tamble/scan-login/config', {}, { banner: text, website: text }],
    [
      '/api/tamble/mine/info',
      {},
      {
        tool_list: listOf({ image: text, actions }),
        platform_section: { bg_image: text, actions, item_list: listOf({ image: text, actions }) },
        banner_list: listOf({ image: text, actions }),
      },
    ],
    ['/api/tamble/help/tab', {}, listOf({ cid: number, title: text })],
    ['/api/tamble/help/info', { cid: 1 }, question],
    ['/api/tamble/help/search', { keyword: '链接' }, question],
    [
      '/api/tamble/platform-support/config',
      {},
      {
        tab_info_list: listOf({
          tab_type: 'web',
          tab_active_image: text,
          content_list: listOf({ image_url: text }),
        }),
      },
    ],
    [
      '/api/tamble/home/recommend',
      {},
      {
        top_card: { left_card: { item_list: listOf({ image: text, title: text, actions }) } },
        recommend_tools: listOf({ image: text, actions }),
        default_favorite_tools: tools,
        tool_zone_list: listOf({ zone_type: text, title: text, item_list: tools }),
      },
    ],
    ['/api/tamble/home/ai-create/info', {}, listOf({ title: text, item_list: tools })],
    [
      '/api/tamble/home/anchor',
      {},
      {
        peiyin_zone: { item_list: tools },
        zhubo_zone_list: listOf({ item_list: listOf({ image: text }) }),
        peiyin_zone_case: { item_list: listOf({ video_url: text, voice_info: expect.anything() }) },
      },
    ],
    [
      '/api/tamble/home/search/config',
      {},
      { search_recommend: { source_list: tools }, hot_tools: { source_list: tools } },
    ],
    [
      '/api/tamble/home/search/info',
      { search_key: '水印', search_type: 'tools' },
      { source_list: { source_list: tools }, recommend_info: tools },
    ],
    ['/api/tamble/home/search/recommend_tools', {}, expect.arrayContaining([text])],
    ['/api/user/login/token', {}, { user_info: user }],
    ['/api/user/info', {}, { user_info: user }],
    [
      '/api/user/info/full',
      {},
      { user_info: { ...user, bindings: [{ platform: 'phone', display_name: '138****1111' }] } },
    ],
    ['/api/user/pc-auth-code/create', {}, { message: text }],
    [
      '/api/source-parse/config',
      {},
      {
        tab_info_list: listOf({
          tab_type: 'source_parse_single',
          is_open: true,
          sub_tab_info_list: listOf({ info_type: 'gonglue', column_list: expect.anything() }),
        }),
        line_node_list: listOf({ line_node_type: text, line_node_name: text, image_url: text }),
      },
    ],
    ['/api/source-parse/tip-config', {}, listOf({ item_type: 'credits', dp_actions: actions })],
    [
      '/api/source-parse/batch',
      { content: 'https://v.qiantan.example.com/ok/kitten/' },
      {
        source_info: {
          status: true,
          info_list: [
            { info_type: 'video', source_list: [{ video_url: text, cover_url: text }] },
            { info_type: 'image', source_list: [{ image_url: text }] },
            { info_type: 'audio', source_list: [{ audio_url: text }] },
            { info_type: 'text', source_list: [{ text }] },
          ],
        },
      },
    ],
    [
      '/api/source-parse/profile/category/list',
      { content: 'https://www.qiantan.example.com/ok/user/xiaoman' },
      { category_info: { category_list: listOf({ category: text }), platform_type: text } },
    ],
    ['/api/source-parse/recommend/tools', { tool_type: 'audio' }, { recommend_tools: tools }],
    [
      '/api/wechat-video-channel/auth-info',
      {},
      { is_available: true, bind_info: { bind_code: text }, wechat_info: { wechat_id: text } },
    ],
  ])('%s', async (path, params, data) => {
    // The token is added here and not in the table, which is built before `beforeAll` has logged
    // in.
    expect(await server.call(path, { token, ...params })).toMatchObject({ code: 200, data });
  });
});

describe('logins', () => {
  // A link with `login` in its path makes the extraction answer 100 and ends the login that was
  // used. This needs a separate account, because ending the shared token would break the tests
  // that follow.
  it('stay invalid after the server has ended them, and otherwise survive a restart', async () => {
    const { data } = await logIn('13800002222');
    const ended = { token: data.token_info.token };
    const link = 'https://v.qiantan.example.com/login/noodles/';
    const mix = await server.call('/api/source-parse/mix', { ...ended, content: link });
    expect(mix.code).toBe(100);
    // Both checks come after the restart, so they cover what the server keeps: the ended login has
    // to stay ended, and the shared one, created before the restart, has to work still.
    await server.restart();
    expect((await server.call('/api/user/login/token', ended)).code).toBe(100);
    expect((await server.call('/api/user/login/token', { token })).code).toBe(200);
  });

  it('require the code that was sent, which works once', async () => {
    // The phone number in `info` differs from `openid`, which belongs to the shared account. The
    // comparison of user codes below relies on this.
    const login = (code: string) => {
      const info = { phone: '13800003333', auth_data: { code } };
      return server.call<Login>('/api/user/login/phone-sms', { openid: '13800001111', info });
    };
    // The right code is refused as long as none has been sent to this number.
    expect((await login('1234')).code).toBe(400);
    await server.call('/api/user/phone-sms/send', { phone: '13800003333' });
    // A wrong attempt doesn't use up the code: the same one still logs in on the next line.
    expect((await login('4321')).code).toBe(400);
    const { data } = await login('1234');
    // The verified number is used, not the one in `openid`.
    const other = await server.call<Login>('/api/user/info', { token });
    expect(data.user_info.user_code).not.toBe(other.data.user_info.user_code);
    // The successful login has used up the code, so repeating it fails.
    expect((await login('1234')).code).toBe(400);
  });

  it('report a pending deletion until it is revoked', async () => {
    const first = (await logIn('13800004444')).data;
    // `token_info` serves as the parameters, since it contains the token.
    await server.call('/api/user/cancel', first.token_info);
    // The answer has the code 305 but still includes a token, which is what the revocation below
    // is called with.
    const pending = await logIn('13800004444');
    expect(pending).toMatchObject({ code: 305, msg: expect.stringContaining('注销') });
    await server.call('/api/user/cancel/revoke', pending.data.token_info);
    // The user data must equal that of the first login, which shows that the account was kept and
    // not created anew.
    const again = await logIn('13800004444');
    expect(again).toMatchObject({ code: 200, data: { user_info: first.user_info } });
  });

  // Follows one QR code through its states: action 1 marks it as scanned, action 2 confirms the
  // login, and the device that shows it polls the status meanwhile.
  it('are transferred to a device whose QR code is scanned', async () => {
    // Sent without a token, because the device that shows the code isn't logged in yet.
    const shown = await server.call<{ qrcode: string }>('/api/user/app-qrcode/create');
    const { qrcode } = shown.data;
    const status = async () =>
      (await server.call<Login>('/api/user/app-qrcode/status/check', { qrcode })).data;
    const scan = (qrcode_action: number) =>
      server.call('/api/user/app-qrcode/info/update', { token, qrcode, qrcode_action });
    // A new code accepts none of these actions, and the refusals leave it usable, as the scan
    // after them shows.
    for (const outOfTurn of [2, 3, 0]) expect((await scan(outOfTurn)).code).toBe(400);
    await scan(1);
    // `toEqual` allows no further fields, so login data must not appear before the confirmation.
    expect(await status()).toEqual({ status: 1 });
    await scan(2);
    // The result has to be kept, because the login is handed out once: the next check returns
    // status 3 and nothing else.
    const confirmed = await status();
    expect(confirmed).toMatchObject({ status: 2, user_info: user });
    // The token that the device received must work by itself for an ordinary request.
    expect((await server.call('/api/user/info', confirmed.token_info)).code).toBe(200);
    expect(await status()).toEqual({ status: 3 });
  });

  it('are not transferred after a cancelled scan', async () => {
    const { qrcode } = (await server.call<{ qrcode: string }>('/api/user/app-qrcode/create')).data;
    const codes = [];
    // The calls run one after the other, as their order is the point. The first 1 is accepted and
    // the second refused. After that, 2 is refused too, although the test above shows that it
    // works after a single 1.
    for (const qrcode_action of [1, 1, 2]) {
      const params = { token, qrcode, qrcode_action };
      codes.push((await server.call('/api/user/app-qrcode/info/update', params)).code);
    }
    expect(codes).toEqual([200, 400, 400]);
  });
});

describe('extraction', () => {
  // The first part of the link's path selects the outcome. For `line`, the parameter decides as
  // well: `auto` fails and `backup` succeeds with the same link. A failed extraction can still
  // have the code 200, with `status` set to false.
  it.each([
    ['fail', {}, { code: 200, data: { source_info: { status: false } } }],
    ['sniff', {}, { data: { source_info: { status: false, sniff_info: { url: text } } } }],
    ['line', { line_node_type: 'auto' }, { data: { source_info: { status: false } } }],
    ['line', { line_node_type: 'backup' }, { data: { source_info: { status: true } } }],
    ['award', {}, { data: { source_info: { status: true }, award_detail: { award: number } } }],
    ['credits', {}, { code: 101, rich_dialog_detail: { title: '积分不足' } }],
    ['quota', {}, { code: 201 }],
  ])("the link determines the extraction's result: %s %o", async (outcome, more, answer) => {
    const link = `https://v.qiantan.example.com/${outcome}/kitten/`;
    expect(await extract(link, more)).toMatchObject(answer);
  });

  it("returns each of an author's works once, in pages", async () => {
    const sizes: number[] = [];
    const seen = new Set<string>();
    // Null asks for the first page. After that, the server's `cursor_info` is sent back unchanged.
    let cursor: { has_more: boolean } | null = null;
    interface Page {
      list: { extra: { uid: string } }[];
      cursor_info: { has_more: boolean };
    }
    do {
      // `Info` is inferred from this annotation, as the call names no type argument.
      const answer: { data: { source_info: { profile: Page } } } = await extract(
        'https://www.qiantan.example.com/ok/user/xiaoman',
        { cursor },
      );
      const { list, cursor_info } = answer.data.source_info.profile;
      sizes.push(list.length);
      for (const { extra } of list) seen.add(extra.uid);
      cursor = cursor_info;
    } while (cursor?.has_more);
    // Two full pages and a rest: 20 + 20 + 6 = 46. The set below has the same size, so no work
    // appears on two pages.
    expect(sizes).toEqual([20, 20, 6]);
    expect(seen.size).toBe(46);
  });

  // Requests the same address twice, first without and then with the headers from the extraction,
  // so the headers alone make the difference between 403 and a picture.
  it('serves guarded media only with the headers in the result', async () => {
    const { data } = await extract<{
      info_list: { source_list: { cover_url: string; headers: Record<string, string> }[] }[];
    }>('https://v.qiantan.example.com/ok/harbour/');
    const { cover_url, headers } = data.source_info.info_list[0]!.source_list[0]!;
    expect((await fetch(cover_url)).status).toBe(403);
    const picture = await fetch(cover_url, { headers });
    expect(picture.headers.get('content-type')).toBe('image/jpeg');
    // The minimum size rules out an empty or nearly empty body that merely has the right type.
    expect((await picture.arrayBuffer()).byteLength).toBeGreaterThan(1000);
  });
});

describe('object storage', () => {
  // Fetches temporary credentials for one of the storage providers and renames them to the headers
  // that the upload expects.
  const credentials = async (api_source: string) => {
    const { data } = await server.call<{
      oss_temp_token_info: { temp_secret_id: string; token: string };
    }>('/api/oss/temp-token/info', { token, api_source });
    const { temp_secret_id, token: security } = data.oss_temp_token_info;
    return { 'x-access-key': temp_secret_id, 'x-security-token': security };
  };
  // Uploads ten bytes whose values equal their positions, which makes the ranges below easy to
  // check: bytes 2 to 4 are "234".
  const put = async (path: string, headers: Record<string, string>) =>
    (await fetch(`${server.address}/oss/${path}`, { method: 'PUT', headers, body: '0123456789' }))
      .status;

  it('accepts uploads only with valid credentials and inside the bucket', async () => {
    // These credentials are for the bucket `tamble-user`. The same headers get 403 for
    // `tamble-media`, to which the Range test uploads with those of the other provider.
    const headers = await credentials('aliyun');
    expect(await put('tamble-user/userdata/a.mp4', headers)).toBe(200);
    expect(await put('tamble-user/b.mp4', { ...headers, 'x-security-token': 'x' })).toBe(403);
    expect(await put('tamble-user/b.mp4', {})).toBe(403);
    expect(await put('tamble-media/b.mp4', headers)).toBe(403);
    // The slashes are encoded because `fetch` would resolve plain `../` parts itself, and the
    // server would never receive them.
    expect(await put('tamble-user/..%2F..%2Faccounts.json', headers)).toBe(404);
  });

  // Both ends of a range are inclusive, so `2-4` has three bytes. `-2` means the last two. `10-`
  // starts just behind the last byte, 9, and gets 416 with the total size alone. An empty header
  // returns the whole file without `content-range`.
  it.each([
    ['', 200, '0123456789', null],
    ['bytes=2-4', 206, '234', 'bytes 2-4/10'],
    ['bytes=7-', 206, '789', 'bytes 7-9/10'],
    ['bytes=-2', 206, '89', 'bytes 8-9/10'],
    ['bytes=10-', 416, '', 'bytes */10'],
  ])('supports the Range header "%s"', async (range, status, body, shown) => {
    // Uploads the file again for each case, so that the cases don't depend on each other.
    await put('tamble-media/c.mp4', await credentials('tencent'));
    const answer = await fetch(`${server.address}/oss/tamble-media/c.mp4`, { headers: { range } });
    expect([answer.status, await answer.text(), answer.headers.get('content-range')]).toEqual([
      status,
      body,
      shown,
    ]);
  });
});

it('streams and stores the output of an AI tool', async () => {
  const content = 'https://v.example.com/ok/noodles';
  // The stream needs the id of an existing task, so the task is created from the link first.
  const created = await server.call<{ task_id: string }>('/api/text-parse/task-url/create', {
    token,
    content,
  });
  // The same parameters are used for streaming and for the query, which finds the stored result by
  // them.
  const tool = { token, task_id: created.data.task_id, task_type: 'mindmap' };
  const answer = await server.send('/api/text-parse/ai-task/stream', tool);
  expect(answer.headers.get('content-type')).toContain('text/event-stream');
  // Waits for the end of the stream, so the query below runs after the output is complete.
  const body = await answer.text();
  // Checks the framing of the first event exactly: one `data:` line with JSON, closed by a blank
  // line. The next check requires `[DONE]` as the last event.
  expect(body).toMatch(/^data: \{"choices":\[\{"delta":\{"content":"# 美食"\}\}\]\}\n\n/);
  expect(body).toMatch(/data: \[DONE\]\n\n$/);
  const stored = await server.call('/api/text-parse/ai-task/query', tool);
  // 光线 is one of the topics in the sample transcript and appears here as a second-level heading.
  expect(stored.data).toMatchObject({ status: 2, content: expect.stringContaining('## 光线') });
});

// The accepted request is a POST without an `origin` header and with the server's own host. The
// other rows each change one of these: a foreign or null origin, another method, or another host
// name.
it.each([
  ['another page', 403, { method: 'POST', headers: { origin: 'http://evil.localhost:4100' } }],
  ['a page without an origin', 403, { method: 'POST', headers: { origin: 'null' } }],
  ['a link', 403, { method: 'GET' }],
  [
    'a name that was pointed at this machine',
    403,
    { method: 'POST', headers: { host: 'evil.example' } },
  ],
  ['a terminal', 200, { method: 'POST' }],
])('a control request from %s gets status %i', async (_, status, options) => {
  // `node:http` sends the `host` and `origin` headers as given here. A body is sent with POST and
  // left out for GET.
  const asked = httpRequest(`${server.address}/splash`, options).end(
    options.method === 'POST' ? 'on=0' : undefined,
  );
  // `once` resolves to the arguments of the event as an array, hence the destructuring.
  const [answer] = (await once(asked, 'response')) as [IncomingMessage];
  // `resume` discards the body, which nothing here reads, and returns the message itself, so the
  // status can be read from it.
  expect(answer.resume().statusCode).toBe(status);
});
