/** The system's document picker. */
export interface Documents {
  /**
   * `types` are MIME types; without them, any file can be picked. Resolves with null if the user
   * cancels.
   */
  pick(options: { types?: string[] }): PickedDocument | null;
}

export interface PickedDocument {
  uri: string;
  name?: string;
  size?: number;
  type?: string;
}
