/*
 * These tests write a script with all kinds of marks in the dubbing editor and compare what it
 * shows with what the server has stored. They form one sequence: the script of the first test is
 * played, reloaded, edited and finally joined by a second one, so order matters and each test has
 * to restore what the next expects. The editor lives in an iframe and is driven by real keys,
 * compositions and taps. The cloud is read directly with the token of the same account.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { oneStory } from './support/oneStory.ts';
import { localServer, logIn, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { scriptEditorOf } from './support/scriptEditor.ts';

oneStory();
let phone: OwnPhone;
let page: Page;
let token: string;
let editor: ReturnType<typeof scriptEditorOf>;

const { button, buttons } = locators(() => page);
/** Opens a tool of the toolbar, and then presses buttons of its panel. */
async function useTool(tool: string, ...names: string[]) {
  // Several buttons may carry the name of the tool, so the first is taken. The names that follow
  // must be unique on the page.
  await buttons(tool).first().click();
  for (const name of names) await button(name).click();
}

async function listed(path: string) {
  const { data } = await localServer().call<{ list: { text: string }[] }>(path, { token });
  return data.list.map(({ text }) => text);
}
/**
 * Saving happens some time after an edit, so the list is fetched repeatedly until it matches.
 */
const inCloud = () =>
  expect.poll(() => listed('/api/peiyin/text/record/list'), { timeout: 30_000 });

beforeAll(async () => {
  phone = await openOwnPhone();
  page = phone.page;
  token = await logIn(page, '13800001801');
  await page.getByRole('tab', { name: '配音' }).click();
  editor = scriptEditorOf(page);
});
afterAll(() => phone.close());

/**
 * The script as the server stores it, with marks in square brackets. A mark either follows a word,
 * as "hang2" follows 行, or encloses it, as in 漂亮#1.5 for the faster speed and YYDS#永远的神 for the
 * alias. The pause of 2000ms closes both paragraphs.
 */
const MARKED =
  '银行[p=d]hang2[p][j=t]漂亮#1.5[j]，[b=t]0ms[b][b=a]YYDS#永远的神[b] [r=t]110[r] [j=v]#话题#50[j] [j=d][😀]#0[j]' +
  '花[=er]真美[b=t]200ms[b]你好[b=t]2000ms[b]\n再见[b=t]2000ms[b]\n';

it('restores a script with marks from the cloud after a restart', async () => {
  await editor.root.click();
  await editor.compose('yinhang', '银行好看，');
  // The brackets around the emoji are ordinary text, although marks are stored in brackets too.
  // They must survive the way to the cloud and back.
  await page.keyboard.type('YYDS 110 #话题 [😀]花');
  await useTool('儿化音', '插入儿化音');
  await button('插入200ms停顿').click();
  // Between two marks and behind one, the caret must end up behind what was composed.
  await editor.root.click();
  // Moves the caret between the mark on 花 and the pause behind it, where 真美 belongs.
  await page.keyboard.press('ArrowLeft');
  await editor.compose('zhen', '真');
  await editor.compose('mei', '美');
  await page.keyboard.press('ControlOrMeta+End');
  await editor.compose('ni', '你');
  await editor.compose('hao', '好');

  await editor.select('好看');
  await useTool('近义词', '美丽', '漂亮');
  await useTool('局部变速', '较快语速', '插入变速');
  await editor.select('YYDS');
  await useTool('文本别名', '替换文本');
  await page.getByPlaceholder('请输入替换文本').fill('永远的神');
  await useTool('确定', '插入别名');
  await editor.select('110');
  // The choice of 电话 is confirmed by the preview, which reads 110 as 幺幺零.
  await useTool('数字读音');
  await page.getByRole('radio', { name: '电话' }).click();
  await page.getByText('幺幺零').waitFor();
  await button('确定使用').click();
  await editor.select('#话题');
  await useTool('局部音量', '较低音量', '插入音量');
  await editor.select('[😀]');
  await useTool('局部语调', '插入语调');

  // This position lies within the alias on YYDS, and marks cannot be nested, so the pause must be
  // refused.
  await editor.select('YY', { isCursor: true });
  await button('插入200ms停顿').click();
  await page.getByText('当前位置无法插入该内容').waitFor();

  await useTool('插入停顿', '批量插入停顿');
  await page.getByText('将光标置于插入停顿的位置后').waitFor();
  await editor.root.getByText('永远的神').waitFor();
  // Adds a pause of 0ms behind the comma. Closing asks first, cancelling returns to the batch
  // mode, and saving keeps the pause, which appears as "0ms" in the stored text.
  await editor.select('，', { isCursor: true });
  await useTool('无停顿', '关闭');
  await page.getByText('退出后，插入的停顿将不会保留').waitFor();
  await useTool('取消', '保存');
  await page.getByText('将光标置于插入停顿的位置后').waitFor({ state: 'detached' });

  await useTool('段落停顿');
  await page.getByRole('switch', { name: '段落停顿' }).click();
  await editor.root.getByText('段落 300ms').waitFor();
  await button('自定义').click();
  const duration = page.getByPlaceholder('请输入10-10000ms');
  await duration.fill('2000');
  // When the dialog has gone, the held key must not press the switch, which had the focus before.
  await page.keyboard.down('Enter');
  await duration.waitFor({ state: 'detached' });
  await page.waitForTimeout(100);
  // A second press without a release in between counts as automatic repetition. If it reached the
  // switch, the pause of the paragraph would be turned off and the next line would fail.
  await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  await editor.root.getByText('段落 2000ms').waitFor();
  await editor.select('你好', { isCursor: true });
  // Splits off a new paragraph, which must get a pause of 2000ms too.
  await page.keyboard.press('Enter');
  // The pause of the paragraph arrives while this is being composed.
  await editor.compose('zaijian', '再见');

  await useTool('多音字', '行', 'hang2', '保存');
  await inCloud().toEqual([MARKED]);
  await page.getByText('已保存到云端').waitFor();
  // Compares the visible text before and after the reload, because the stored form alone doesn't
  // prove that the marks are drawn again.
  const shown = await editor.root.textContent();
  await page.reload();
  await expect.poll(() => editor.root.textContent(), { timeout: 30_000 }).toBe(shown);
});

it('plays a trial, and synthesises the same script', async () => {
  await button('试听').click();
  await button('停止播放').click();
  await useTool('声音设置', '试听');
  await button('停止播放').waitFor();
  await button('保存配置').click();
  // When the sheet has closed, a single stop button remains.
  await expect.poll(() => buttons('停止播放').count()).toBe(1);
  // Leaving the tab must stop the playback, so that the button offers a trial again on return.
  await page.getByRole('tab', { name: '首页' }).click();
  await page.getByRole('tab', { name: '配音' }).click();
  await button('试听').waitFor();
  await button('生成配音').click();
  await page.getByText('语音合成中...').waitFor();
  await page.getByText('语音合成中...').waitFor({ state: 'hidden' });
  // The synthesis must receive the same text with marks that was saved as the script.
  expect(await listed('/api/peiyin/record/list')).toEqual([MARKED]);
  expect(await page.getByText('配音生成出现小问题').count()).toBe(0);
});

it('puts a script that arrives late before what was typed meanwhile', async () => {
  let answer = () => {};
  // The promise runs its function immediately, so `answer` is already the real one when the route
  // is set up.
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/http', async (route) => {
    // Holds back only the request for the list of scripts. Everything else passes, so the app can
    // start normally.
    if (route.request().postDataBuffer()?.includes('/text/record/list')) await isAnswered;
    await route.continue();
  });
  await page.reload();
  await editor.root.click();
  // Hooks into the function through which the frame receives its commands, to type a letter at the
  // one moment that is hard to hit from outside.
  await editor.root.evaluate(({ ownerDocument }) => {
    type Receive = (request: { command: string }) => void;
    const view = ownerDocument.defaultView as unknown as { receiveEditorRequest: Receive };
    const receive = view.receiveEditorRequest;
    view.receiveEditorRequest = (request) => {
      // Delays each command by a timer, so the "O" is inserted before the contents arrive. The
      // timers keep the commands in order.
      setTimeout(receive, 0, request);
      if (request.command !== 'setContents') return;
      // The app has already found the editor empty.
      ownerDocument.execCommand('insertText', false, 'O');
      // The original function is put back after the first `setContents`, since a further "O" would
      // spoil the comparison.
      view.receiveEditorRequest = receive;
    };
  });
  answer();
  await editor.root.getByText('永远的神').waitFor();
  // The "K" shows where the caret is after the contents were inserted. It has to follow the "O" at
  // the very end.
  await page.keyboard.type('K');
  expect(await editor.root.textContent()).toMatch(/OK$/);
  // Removes "O" and "K", as the next test starts from the unchanged script.
  await page.keyboard.press('Backspace');
  await page.keyboard.press('Backspace');
});

it('keeps marks on their words while typing, cutting and pasting', async () => {
  await editor.root.getByText('永远的神').waitFor();
  // The editor's text can contain invisible U+FEFF characters, which are removed for the
  // comparison.
  const shown = async () => (await editor.root.textContent())!.replaceAll('\uFEFF', '');
  const script = await shown();
  await editor.select('行', { isCursor: true });
  await editor.compose('yijing', '已经');
  await page.keyboard.type('行，');
  // The visible text has "hang2" right behind 行, so whatever is typed there must come after the
  // mark. That is 已经行，, four characters, which the four presses of Backspace then remove.
  expect(await shown()).toBe(script.replace('hang2', 'hang2已经行，'));
  for (let typed = 4; typed; typed--) await page.keyboard.press('Backspace');
  // A tap on a tool ends the composing.
  const session = await page.context().newCDPSession(page);
  // Leaves "ni" as an unfinished composition, with the caret at its end. The tap has to finish it
  // without losing or doubling the letters.
  const composed = { text: 'ni', selectionStart: 2, selectionEnd: 2 };
  await session.send('Input.imeSetComposition', composed);
  await button('插入200ms停顿').click();
  await expect.poll(shown).toBe(script.replace('hang2', 'hang2ni200ms'));
  // Three presses suffice, because the pause is deleted as a whole, followed by "i" and "n".
  for (let typed = 3; typed; typed--) await page.keyboard.press('Backspace');
  for (const tool of ['敏感词', '原创改写']) {
    await session.send('Input.imeSetComposition', composed);
    await buttons(tool).first().click();
    // The tool must receive the composed letters too, and the text without "hang2".
    await expect.poll(() => page.locator('textarea:visible').inputValue()).toMatch(/^银行ni/);
    await button('返回').click();
    await editor.select('ni', { isCursor: true });
    for (let typed = 2; typed; typed--) await page.keyboard.press('Backspace');
  }
  // Wherever a tap hits a mark, the text follows behind it.
  for (const x of [20, 40]) {
    await editor.root.getByText('200ms').click({ position: { x, y: 10 } });
    // No finger types sooner after a tap.
    await page.waitForTimeout(100);
    await page.keyboard.type('OK');
    await expect.poll(shown).toBe(script.replace('200ms', '200msOK'));
    for (let typed = 2; typed; typed--) await page.keyboard.press('Backspace');
  }
  // So does what replaces a selection that was dragged back into the mark.
  await editor.root.getByText('200ms').evaluate(async ({ parentNode: mark }) => {
    // The selection starts behind 你 and ends, backwards, inside the mark. Only 你 may be replaced,
    // so 200ms你 becomes 200msO.
    getSelection()!.setBaseAndExtent(mark!.nextSibling!, 1, mark!, 1);
    // Gives the editor time to react to the changed selection before the next key.
    await new Promise((resolve) => setTimeout(resolve, 50));
  });
  await page.keyboard.type('O');
  expect(await shown()).toBe(script.replace('200ms你', '200msO'));
  await page.keyboard.press('Backspace');
  await page.keyboard.type('你');
  // Within a mark, since marks cannot be nested.
  for (const part of ['😀', '[😀', '10']) {
    // Cutting a part of a marked text and pasting it at the same place must leave the script as it
    // was.
    await editor.select(part);
    await page.keyboard.press('ControlOrMeta+x');
    await page.keyboard.press('ControlOrMeta+v');
    expect(await shown()).toBe(script);
  }
  // With everything selected, cutting and pasting has to carry the marks along as well.
  await page.keyboard.press('ControlOrMeta+a');
  await page.keyboard.press('ControlOrMeta+x');
  expect(await shown()).toBe('');
  await page.keyboard.press('ControlOrMeta+v');
  expect(await shown()).toBe(script);
  // After a sheet, the editor neither gets the focus back, nor swallows the back key.
  await useTool('声音设置');
  await button('保存配置').waitFor();
  await page.keyboard.press('Escape');
  await button('保存配置').waitFor({ state: 'detached' });
  await expect.poll(() => page.evaluate(() => document.activeElement?.tagName)).toBe('BODY');
  await page.keyboard.press('Escape');
  await expect.poll(() => buttons('收起键盘').count()).toBe(0);
});

it('pastes HTML as plain text, and loses nothing if the script is full', async () => {
  await editor.root.getByText('永远的神').waitFor();
  await useTool('脚本', '新建脚本');
  await page.getByText('0/10000', { exact: true }).waitFor();
  // Below the toast.
  await editor.root.click();
  // While the editor has the focus, the outer document reports the iframe as its active element.
  await expect.poll(() => page.evaluate(() => document.activeElement?.tagName)).toBe('IFRAME');
  // Just 开头 may remain. If the markup were inserted as it is, the failing image would remove the
  // whole body.
  await editor.paste(
    'text/html',
    '<b>开头</b><img src=x onerror="document.body.remove()"><script>x</script>',
  );
  // Adds 9997 characters to the 2 present, which makes 9999 and leaves room for exactly one.
  await editor.paste('text/plain', `${'中'.repeat(9995)}结尾`);
  await editor.select('开', { isCursor: true });
  // Of the three composed characters only 你 still fits. Neither "ABC" nor the pause may push out
  // the end of the script, which the stored text proves.
  await editor.compose('ni', '你好吗');
  await page.keyboard.type('ABC');
  await page.getByText('最多支持 10000 字，已自动截断').waitFor();
  await button('插入200ms停顿').click();
  await button('收起键盘').click();
  await inCloud().toEqual([`开你头${'中'.repeat(9995)}结尾`, MARKED]);
});

it('asks before discarding an edit, and updates the open script after saving', async () => {
  await useTool('云端脚本');
  await buttons('编辑').first().click();
  await page.getByText('编辑脚本').waitFor();
  await editor.root.getByText('结尾').click();
  const session = await page.context().newCDPSession(page);
  const composed = { text: 'ni', selectionStart: 2, selectionEnd: 2 };
  // An unfinished composition already counts as an edit, so going back must ask.
  await session.send('Input.imeSetComposition', composed);
  await button('返回').click();
  await page.getByText('退出后，修改的文案将不会保留').waitFor();
  await button('取消').click();
  await editor.root.getByText('结尾').click();
  await page.keyboard.press('ControlOrMeta+a');
  await page.keyboard.type('短');
  // The first press closes the keyboard.
  await page.keyboard.press('Escape');
  await expect.poll(() => page.evaluate(() => document.activeElement?.tagName)).not.toBe('IFRAME');
  await page.keyboard.press('Escape');
  await page.getByText('退出后，修改的文案将不会保留').waitFor();
  // The first button dismisses the question and the second saves the edit.
  await useTool('取消', '保存');
  await page.getByText('1字', { exact: true }).waitFor();
  await button('返回').click();
  // The edited script is also the one open in the main editor, whose counter must follow.
  await page.getByText('1/10000', { exact: true }).waitFor();
  await inCloud().toEqual(['短\n', MARKED]);
});

it('keeps the toolbar above the keyboard, and saves when the keyboard closes', async () => {
  const { origin } = new URL(page.url());
  // Simulates a computer, because the frame draws no keyboard for a touch screen.
  const computer = await page
    .context()
    .browser()!
    .newPage({ viewport: { width: 900, height: 920 } });
  // The new page has a browser context of its own, so the script cannot come from the old page's
  // storage.
  await page.close();
  await computer.goto(origin);
  const app = computer.frameLocator('#phone');
  const keyboard = computer.locator('#keyboard');
  await app.getByRole('tab', { name: '配音' }).click();
  await app.locator('iframe:visible').contentFrame().getByText('短').click();
  await computer.keyboard.type('!');
  // Measures from the lower edge of the button to the upper edge of the keyboard. With the button
  // at 545, 40 high, and the keyboard at 600, the gap is 15.
  const gap = async () => {
    const key = await app.getByRole('button', { name: '全部功能' }).boundingBox();
    return (await keyboard.boundingBox())!.y - key!.y - key!.height;
  };
  await keyboard.waitFor();
  // A precision of -1 accepts a difference of less than 5, so gaps between 10 and 20 pass.
  await expect.poll(gap, { timeout: 30_000 }).toBeCloseTo(15, -1);
  // A pause that ends a composition leaves the keyboard open.
  const moves = await keyboard.evaluateHandle((element: HTMLElement) => {
    // The list stays in the page and grows with each change of an attribute. Even a keyboard that
    // closes and reopens at once leaves a trace, which a look at its final state would miss.
    const seen: unknown[] = [];
    new MutationObserver(() => seen.push(element.hidden)).observe(element, { attributes: true });
    return seen;
  });
  const session = await computer.context().newCDPSession(computer);
  const composed = { text: 'ni', selectionStart: 2, selectionEnd: 2 };
  await session.send('Input.imeSetComposition', composed);
  await app.getByRole('button', { name: '插入200ms停顿' }).click();
  await app.locator('iframe:visible').contentFrame().getByText('200ms').waitFor();
  await computer.keyboard.type('.');
  expect(await moves.jsonValue()).toEqual([]);
  // Closing the keyboard is the last action before the cloud is checked.
  await keyboard.getByRole('button').click();
  await inCloud().toEqual(['短!ni[b=t]200ms[b].\n', MARKED]);
});
