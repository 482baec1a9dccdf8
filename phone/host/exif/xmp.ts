/** What else XMP calls a tag, in any of its namespaces. */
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
 * Overwrites these EXIF tags with spaces where a packet repeats them, as attributes or as elements.
 * The rest stays: it may declare the picture as generated, or lead to a motion photo's video.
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
