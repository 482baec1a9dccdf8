import { reaction } from 'mobx';
import { onLifecycle } from '../lifecycle';
import { Session } from './session';

/**
 * For whatever the user enters and a store keeps in memory. Entered under a login, it is the
 * account's and leaves with it. Entered by a guest, it comes along into the account that he logs
 * in to, and is that one's from then on. A login that expires takes nothing.
 */
export function forgetInputWithAccount(hasInput: () => boolean, forget: () => void): void {
  const session = Session.shared();
  let isGuests = !session.isLogin;
  reaction(hasInput, (isEntered) => {
    if (isEntered) isGuests = !session.isLogin;
  });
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
