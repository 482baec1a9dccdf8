/*
 * Finds out once, when the screen appears, whether the album may be read, and reports the result
 * as a state. Access that exists already leads straight to "granted"; otherwise either the card is
 * shown first or the permission is requested directly. A refused direct request shows a toast and
 * calls the given callback.
 */
import { useEffect, useRef, useState } from 'react';
import { showToast } from '@/services/overlays';
import {
  checkAndRequestPhotoLibraryPermission,
  checkAndRequestPhotoLibraryPermissionSystem,
  checkPhotoLibraryPermission,
  isAndroidReviewing,
} from '@/services/permissions';

const tellRefusal = () => showToast('需要相册权限才能选择素材');

/**
 * Requests access to the album. In the state "explained", the screen must show a card with the
 * reason first.
 */
export function usePhotoPermission(onRefused: () => void) {
  // Holds the newest callback, so the effect can run just once and still not call an outdated one.
  const refused = useRef(onRefused);
  refused.current = onRefused;
  const [state, setState] = useState<'checked' | 'explained' | 'granted'>('checked');

  useEffect(() => {
    // Cleared on unmount, so a late answer neither sets state nor closes a picker that was opened
    // again.
    let isHere = true;
    const ask = async () => {
      if (await checkPhotoLibraryPermission()) return 'granted';
      if (isAndroidReviewing()) return 'explained';
      return (await checkAndRequestPhotoLibraryPermission()) ? 'granted' : 'refused';
    };
    void ask().then((answer) => {
      if (!isHere) return;
      if (answer !== 'refused') return setState(answer);
      tellRefusal();
      refused.current();
    });
    return () => {
      isHere = false;
    };
  }, []);

  // Runs when the user accepts the card. After a refusal the state stays "explained", so the card
  // remains and the user can try again or leave.
  const agree = async () => {
    if (await checkAndRequestPhotoLibraryPermissionSystem()) setState('granted');
    else tellRefusal();
  };
  return { state, agree };
}
