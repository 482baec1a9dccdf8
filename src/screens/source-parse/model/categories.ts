/** One kind of content that an author's homepage offers. */
export interface SourceParseProfileCategory {
  category: string;
  title: string;
  /** May hold the tags of `RichText`. */
  tip?: string;
}

export interface SourceParseProfileCategoryInfo {
  category_list?: SourceParseProfileCategory[];
  /** Key of the platform: the choice is remembered for it. */
  platform_type?: string;
  icon?: string;
}
