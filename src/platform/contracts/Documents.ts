/** The system's document picker. */
export interface Documents {
  /** MIME types; any file without them. Null when the user closed the picker. */
  pick(options: { types?: string[] }): PickedDocument | null;
}

export interface PickedDocument {
  uri: string;
  name?: string;
  size?: number;
  type?: string;
}
