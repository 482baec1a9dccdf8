import { produce } from '../execute';
import { exists } from '../files';
import { getFileName, withoutFileScheme } from '../names';
import {
  AIGC_METADATA_LABEL,
  AIGC_METADATA_PROVIDER,
  buildAIGCStandardMetadata,
  serializeAIGCStandardMetadata,
} from './metadata';

export interface AIGCMarkOptions {
  contentId: string;
  provider?: string;
}

interface Tags {
  comment: string;
  encodedBy: string;
}

/**
 * Copies a file and adds the metadata. Returns false on failure, so that the file can be saved
 * without.
 */
async function copyWithTags(from: string, to: string, tags: Tags, options: string[] = []) {
  const input = withoutFileScheme(from);
  if (!(await exists(input))) return false;
  return produce(withoutFileScheme(to), (output) => [
    ...['-i', input, '-metadata', `comment=${tags.comment}`],
    ...['-metadata', 'description=AI_GENERATED', '-metadata', `encoded_by=${tags.encodedBy}`],
    ...[...options, '-codec', 'copy', '-y', output],
  ]).then(
    () => true,
    () => false,
  );
}

/** The record is stored in the comment, the only tag that all audio formats support. */
export function addAIGCAudioMetadata(
  inputPath: string,
  outputPath: string,
  { contentId, provider }: AIGCMarkOptions,
): Promise<boolean> {
  const record = buildAIGCStandardMetadata({ produceId: contentId, contentProducer: provider });
  const comment = serializeAIGCStandardMetadata(record);
  return copyWithTags(inputPath, outputPath, { comment, encodedBy: record.ContentProducer });
}

export function addAIGCVideoMetadata(
  inputPath: string,
  outputPath: string,
  { contentId }: Pick<AIGCMarkOptions, 'contentId'>,
): Promise<boolean> {
  const encodedBy = `${AIGC_METADATA_PROVIDER} AI`;
  const comment = ['AIGC', AIGC_METADATA_LABEL, encodedBy, contentId, Date.now()].join(':');
  // Without this flag, MP4 only keeps the standard tags.
  const keepAllTags = ['-movflags', 'use_metadata_tags'];
  return copyWithTags(inputPath, outputPath, { comment, encodedBy }, keepAllTags);
}

/**
 * Returns the path of the file to share: a marked copy in `outputDir`, or the input if marking
 * failed.
 */
export async function processAIGCAudioForShare(
  inputPath: string,
  outputDir: string,
  options: AIGCMarkOptions,
): Promise<string> {
  const copy = `${outputDir}/aigc_${Date.now()}_${getFileName(inputPath) || 'audio.mp3'}`;
  return (await addAIGCAudioMetadata(inputPath, copy, options)) ? copy : inputPath;
}
