const types = { byte: 1, ascii: 2, short: 3, fraction: 5, undefined: 7 };
/** Bytes per value, by type number. */
const typeSizes = [0, 1, 1, 2, 4, 8, 1, 1, 2, 4, 8, 4, 8];

const ENTRY_SIZE = 12;
const [EXIF_POINTER, GPS_POINTER] = [0x8769, 0x8825];

/** Offsets of an entry and of its directory. */
interface Entry {
  at: number;
  directory: number;
}

/**
 * A picture's EXIF block. Existing data never move, because the camera's maker notes refer to them
 * by offsets that only the maker knows: a new value replaces the old one if it fits there, because
 * some cameras fill the block. Otherwise it is appended, and the old one zeroed.
 */
export class Tiff {
  bytes: Buffer;
  readonly isLittleEndian: boolean;

  constructor(bytes: Buffer) {
    this.bytes = Buffer.from(bytes);
    this.isLittleEndian = bytes.toString('latin1', 0, 2) === 'II';
  }

  /** GPS tags have a number space of their own. */
  find(id: number, isGps: boolean): Entry | undefined {
    const pointer = this.findInMain(isGps ? GPS_POINTER : EXIF_POINTER);
    const found = pointer && this.findIn(this.read(pointer.at + 8, 4), id);
    return found ?? (isGps ? undefined : this.findInMain(id));
  }

  /** Only looks at the tags of the picture itself, which come first. */
  findInMain(id: number): Entry | undefined {
    return this.findIn(this.read(4, 4), id);
  }

  readShort({ at }: Entry): number {
    return this.read(at + 8, 2);
  }

  set(entry: Entry, type: keyof typeof types, value: Buffer): void {
    const old = this.wipe(entry);
    this.encode(types[type], 2).copy(this.bytes, entry.at + 2);
    this.encode(value.length / typeSizes[types[type]]!, 4).copy(this.bytes, entry.at + 4);
    if (value.length <= 4) return void value.copy(this.bytes, entry.at + 8);
    if (value.length <= old.length) {
      this.encode(old.offset, 4).copy(this.bytes, entry.at + 8);
      return void value.copy(this.bytes, old.offset);
    }
    // Values begin at even offsets.
    const padding = Buffer.alloc(this.bytes.length % 2);
    this.encode(this.bytes.length + padding.length, 4).copy(this.bytes, entry.at + 8);
    this.bytes = Buffer.concat([this.bytes, padding, value]);
  }

  setShort(entry: Entry, number: number): void {
    this.set(entry, 'short', this.encode(number, 2));
  }

  setFractions(entry: Entry, fractions: [number, number][]): void {
    this.set(
      entry,
      'fraction',
      Buffer.concat(fractions.flat().map((part) => this.encode(part, 4))),
    );
  }

  remove(entry: Entry): void {
    this.wipe(entry);
    const count = this.read(entry.directory, 2);
    // Includes the pointer to the next directory.
    const end = entry.directory + 2 + count * ENTRY_SIZE + 4;
    this.bytes.copyWithin(entry.at, entry.at + ENTRY_SIZE, end);
    this.encode(count - 1, 2).copy(this.bytes, entry.directory);
  }

  private findIn(directory: number, id: number): Entry | undefined {
    for (let index = 0; index < this.read(directory, 2); index++) {
      const at = directory + 2 + index * ENTRY_SIZE;
      if (this.read(at, 2) === id) return { at, directory };
    }
    return undefined;
  }

  /**
   * Zeroes a tag's value and returns where it was. Up to four bytes stand in the entry itself, longer
   * values at the entry's offset.
   */
  private wipe({ at }: Entry): { offset: number; length: number } {
    const length = (typeSizes[this.read(at + 2, 2)] ?? 0) * this.read(at + 4, 4);
    const offset = this.read(at + 8, 4);
    if (length > 4) this.bytes.fill(0, offset, offset + length);
    this.bytes.fill(0, at + 8, at + ENTRY_SIZE);
    return { offset, length };
  }

  private read(at: number, size: number): number {
    return this.isLittleEndian ? this.bytes.readUIntLE(at, size) : this.bytes.readUIntBE(at, size);
  }

  private encode(number: number, size: number): Buffer {
    const bytes = Buffer.alloc(size);
    bytes.writeUIntBE(number, 0, size);
    return this.isLittleEndian ? bytes.reverse() : bytes;
  }
}
