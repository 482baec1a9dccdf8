import { expect, it } from 'vitest';
import { PhoneCodeForm } from './PhoneCodeForm';

it.each([
  ['138 0000 5101', '13800005101'],
  ['+86 138-0000-5101', '13800005101'],
  ['138000051019', '13800005101'],
  ['１３８００００５１０１', '13800005101'],
  ['861', '861'],
  ['861380000510', '861380000510'],
])('extracts the phone number from %s', (pasted, phone) => {
  const form = new PhoneCodeForm();
  form.setPhone(pasted);
  expect(form.phone).toBe(phone);
});
