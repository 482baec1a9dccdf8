/*
 * Binds each permission set to functions that check it, request it, or do both; they resolve to
 * true only if every permission in the set has a status the set accepts. The combined functions
 * follow one of two paths: some check first and go straight to the system's request, others go
 * through `requestPermissionWithAlert`, which during a store review shows an explanation before it
 * checks anything. The photo library has variants of both kinds.
 */
import { getPermissionMessage, SHOOTING_PERMISSION_MESSAGE } from './messages';
import { isAndroidReviewing, requestPermissionWithAlert } from './preAlert';
import { check, checkStatus, type PermissionSet, request } from './service';
import { sets } from './sets';

export * from './appPermissions';
export * from './messages';
export { isAndroidReviewing } from './preAlert';
export type { PermissionStatus } from './service';

const checkOf = (set: PermissionSet) => () => check(set);
const requestOf = (set: PermissionSet) => () => request(set);

export const checkPhotoLibraryPermission = checkOf(sets.photoLibrary);
export const requestPhotoLibraryPermission = requestOf(sets.photoLibrary);

/**
 * Shows no explanation even during a review, unlike the two variants below.
 */
export const checkAndRequestPhotoLibraryPermissionSystem = async (): Promise<boolean> =>
  (await checkPhotoLibraryPermission()) || requestPhotoLibraryPermission();

/**
 * While the app is under store review, this requests nothing: the album picker explains itself
 * first.
 */
export const checkAndRequestPhotoLibraryPermission = async (): Promise<boolean> =>
  (await checkPhotoLibraryPermission()) || isAndroidReviewing() || requestPhotoLibraryPermission();

/**
 * The check comes first, so access already held never brings up the explanation.
 */
export const checkAndRequestPhotoLibraryPermissionWithAlert = async (): Promise<boolean> =>
  (await checkPhotoLibraryPermission()) ||
  requestPermissionWithAlert(getPermissionMessage('PHOTO_LIBRARY'), sets.photoLibrary);

/** Call before saving anything to the album. */
export const checkAndRequestPhotoLibraryPermissionForSave =
  checkAndRequestPhotoLibraryPermissionWithAlert;

export const checkAudioLibraryPermission = checkOf(sets.audioLibrary);
export const requestAudioLibraryPermission = requestOf(sets.audioLibrary);
/**
 * There is no check in front here: during a review the explanation appears even if access is held,
 * and declining it gives false.
 */
export const checkAndRequestAudioLibraryPermission = () =>
  requestPermissionWithAlert(getPermissionMessage('AUDIO_LIBRARY'), sets.audioLibrary);

export const checkCameraPermission = checkOf(sets.camera);
export const requestCameraPermission = requestOf(sets.camera);
export const checkAndRequestCameraPermission = () =>
  requestPermissionWithAlert(getPermissionMessage('CAMERA'), sets.camera);

/**
 * Gives the status itself instead of a boolean, so a caller can tell "blocked" from "denied". The
 * set holds a single permission, so the first entry stands for all of it.
 */
export const getMicrophonePermissionStatus = () => checkStatus(sets.microphone.permissions[0]!);
export const checkMicrophonePermission = checkOf(sets.microphone);
export const requestMicrophonePermission = requestOf(sets.microphone);
export const checkAndRequestMicrophonePermission = () =>
  requestPermissionWithAlert(getPermissionMessage('MICROPHONE'), sets.microphone);

export const checkNotificationPermission = checkOf(sets.notifications);
export const requestNotificationPermission = requestOf(sets.notifications);
/**
 * Before Android 13 the set is empty; `every` on an empty list is true, so this resolves to true
 * without a request.
 */
export const checkAndRequestNotificationPermission = async (): Promise<boolean> =>
  (await checkNotificationPermission()) || requestNotificationPermission();

export const checkShootPromptPermission = checkOf(sets.shooting);
export const requestShootPromptPermission = requestOf(sets.shooting);
/**
 * One explanation covers camera, microphone and photos. A single missing permission fails the
 * check, and the request then names the whole set, including those already held.
 */
export const checkAndRequestShootPromptPermission = () =>
  requestPermissionWithAlert(SHOOTING_PERMISSION_MESSAGE, sets.shooting);
