/** Tells, when an answer has come, whether its question is still the last one. */
export type IsLatest = () => boolean;

/** Lets an answer count only for the last question, in whatever order the answers come. */
export function latest() {
  let generation = 0;
  const current = (): IsLatest => {
    const asked = generation;
    return () => asked === generation;
  };
  return {
    /** A new question: the answers to all earlier ones no longer count. */
    begin(): IsLatest {
      generation++;
      return current();
    },
    /** For a request that follows up on the last question, as a further page does. */
    current,
    /** No answer that is under way counts any more. */
    drop: (): void => void generation++,
  };
}
