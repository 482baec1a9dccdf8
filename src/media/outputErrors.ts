/** An operation reported success, but its output file is missing or empty. */
export class NoOutputError extends Error {}

/** The output file exists, but is empty. */
export class EmptyOutputError extends NoOutputError {}
