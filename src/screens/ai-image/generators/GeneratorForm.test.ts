import { observable, runInAction } from 'mobx';
import { expect, it } from 'vitest';
import type { Kind } from '../model/kinds';
import type { Prefill } from '../model/routes';
import { draftOf } from './drafts';
import { GeneratorForm } from './GeneratorForm';
import type { AiImageToolConfig } from './toolConfig';

const effect = {
  Z: { z: 'pz' },
  风格创意: { a: 'pa', 一句话改图: '' },
  产品展示: { first: 'p1' },
  Y: null,
};

function open(kind: Kind, config: AiImageToolConfig = { ratio: ['3:4', '1:1'], effect }) {
  const box = observable.box(config);
  return {
    form: new GeneratorForm(kind, () => box.get()),
    receive: (next: AiImageToolConfig) => runInAction(() => box.set(next)),
  };
}

it('a prefill or new configuration keeps the options that the user chose, if they still exist', () => {
  const { form, receive } = open('tushengwanwu');
  expect(form.categories).toEqual(['产品展示', '风格创意', 'Y', 'Z']);
  form.prefill({ ratio: '2:3', effect_category: 'Z', effect_label: 'z' });
  form.chooseRatio('1:1');
  form.chooseEffect('风格创意', 'a');
  receive({ ratio: ['9:16'], effect: { ...effect, 风格创意: { a: 'new' } } });
  expect([form.ratio, form.effect?.prompt]).toEqual(['1:1', 'new']);
  receive({ effect: { ...effect, 风格创意: { b: 'pb' } } });
  expect([form.category, form.effect?.label]).toEqual(['产品展示', 'first']);
});

it.each<[Prefill, string]>([
  [{ effect_category: 'Z', effect_label: 'z', effect_prompt: 'old' }, 'Z/z/pz'],
  [{ effect_category: 'Z', effect_label: 'gone', effect_prompt: 'old' }, 'Z/gone/old'],
  [{ prompt: ' pz ' }, 'Z/z/pz'],
  [{ effect_prompt: 'unheard of' }, '风格创意/一句话改图/unheard of'],
  [{ effect_label: 'z' }, '产品展示/first/p1'],
])('prefills the effect %j', (prefill, expected) => {
  const { form } = open('tushengwanwu');
  form.prefill(prefill);
  expect(Object.values(form.effect ?? {}).join('/')).toBe(expected);
});

it.each<[Kind, Prefill, ((form: GeneratorForm) => void) | undefined, string | object]>([
  ['product', { other: 'x' }, undefined, '请先上传产品图'],
  ['yijuhuagaitu', { image: 'i' }, (form) => form.setText('  '), '请填写自定义描述'],
  ['tushengwanwu', { image: 'i' }, (form) => form.chooseEffect('Y'), '请选择效果'],
  [
    'tushengwanwu',
    { image: 'i' },
    (form) => form.chooseEffect('风格创意', '一句话改图'),
    '请选择带描述的效果',
  ],
  ['duibiaotuwen', { link_url: 'l' }, undefined, '请选择平台风格'],
  ['jimengqushuiyin', { image: 'i', source_tab: 0 }, undefined, '请先粘贴链接'],
  [
    'baokuanfengmian',
    { image: 'i', link_url: 'l', style: 's' },
    (form) => form.resetSourceTab(),
    { image: 'i', ratio: '3:4', other: '' },
  ],
  [
    'baokuanfengmian',
    { image: 'i', link_url: 'l', source_tab: 0, other: ' n ' },
    undefined,
    { link_url: 'l', ratio: '3:4', other: 'n' },
  ],
])('validates or submits the form of %s (case %#)', (kind, prefill, change, expected) => {
  const { form } = open(kind);
  form.prefill(prefill);
  change?.(form);
  const { checks, content } = draftOf(form);
  expect(checks.find(([value]) => !value)?.[1] ?? content).toEqual(expected);
});

it('keeps a typed text when the screen is closed', () => {
  open('product').form.setText('突出轻便');
  expect([open('product').form.text, open('baokuanfengmian').form.text]).toEqual(['突出轻便', '']);
  // It returns after that of an earlier task.
  const { form } = open('product');
  form.prefill({ other: '旧任务' });
  form.setText('旧任务，改过');
  expect(open('product').form.text).toBe('旧任务，改过');
  form.setText('');
  expect(open('product').form.text).toBe('突出轻便');
});
