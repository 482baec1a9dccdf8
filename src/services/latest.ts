/** Returns whether no newer request has begun, so that the response may still be used. */
export type IsLatest = () => boolean;

/**
 * Guards against responses that arrive out of order: only the response to the latest request
 * counts.
 */
export function latest() {
  let generation = 0;
  const current = (): IsLatest => {
    const asked = generation;
    return () => asked === generation;
  };
  return {
    /** Starts a request; the responses to all earlier ones become stale. */
    begin(): IsLatest {
      generation++;
      return current();
    },
    /** For a follow-up that must not outdate the latest request, such as loading a further page. */
    current,
    /** Makes the responses of all running requests stale. */
    drop: (): void => void generation++,
  };
}
