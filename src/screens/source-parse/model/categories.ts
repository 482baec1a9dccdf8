/** A content category of an author's homepage. */
export interface SourceParseProfileCategory {
  category: string;
  title: string;
  /** Rich text, see `RichText`. */
  tip?: string;
}

export interface SourceParseProfileCategoryInfo {
  category_list?: SourceParseProfileCategory[];
  /** Key under which the selected category is remembered. */
  platform_type?: string;
  icon?: string;
}
