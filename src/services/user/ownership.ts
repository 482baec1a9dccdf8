import { compareStructural, reaction } from 'mobx';
import { onLifecycle } from '../lifecycle';
import { Session } from './session';

/**
 * For user input that a store keeps in memory. Input entered while logged in belongs to the account
 * and is cleared when that leaves. A guest's input moves into the account that he logs in to. An
 * expired login clears nothing; what is changed after it is a guest's.
 */
export function forgetInputWithAccount(input: () => unknown, forget: () => void): void {
  const session = Session.shared();
  let isGuests = !session.isLogin;
  reaction(
    input,
    () => {
      isGuests = !session.isLogin;
    },
    { equals: compareStructural },
  );
  reaction(
    () => session.isLogin,
    (isLogin) => {
      if (isLogin) isGuests = false;
    },
  );
  onLifecycle('accountChanged', () => {
    if (!isGuests) forget();
  });
}
