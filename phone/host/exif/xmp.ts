/** Names that XMP uses for EXIF tags, in any namespace. */
const aliases: Record<string, string[]> = {
  ImageDescription: ['description'],
  Software: ['CreatorTool'],
  Artist: ['creator'],
  Copyright: ['rights'],
  DateTime: ['ModifyDate'],
  DateTimeOriginal: ['DateCreated'],
  DateTimeDigitized: ['CreateDate'],
  CameraOwnerName: ['OwnerName'],
  BodySerialNumber: ['SerialNumber'],
  LensModel: ['Lens'],
  XPTitle: ['title'],
  XPKeywords: ['subject'],
};

/**
 * Blanks out these EXIF tags where the XMP packet repeats them, as attributes or elements. The rest
 * stays, since it may mark the picture as AI-generated or locate a motion photo's video.
 */
export function eraseFromXmp(packet: Buffer, tags: string[]): void {
  const names = tags.flatMap((tag) => [tag, ...(aliases[tag] ?? [])]);
  const name = `(?!rdf:|xmlns:)[\\w-]+:(?:${names.join('|')})`;
  const property = new RegExp(
    `\\s${name}\\s*=\\s*(?:"[^"]*"|'[^']*')|<(${name})[\\s>].*?</\\1>`,
    'gis',
  );
  const erased = packet.toString('latin1').replace(property, (all) => ' '.repeat(all.length));
  packet.write(erased, 'latin1');
}
