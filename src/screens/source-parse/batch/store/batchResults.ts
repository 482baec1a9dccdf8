import { fetchSourceParseBatch, fetchSourceParseMix } from '../../model/api';
import type { SourceParseLineNode } from '../../model/configuration';
import type { SourceParseInfo } from '../../model/parseResult';
import { getFirstImageSource, getFirstTextSource } from '../../model/sources';
import { SourceParseRecordStore } from '../../records/SourceParseRecordStore';

/** Placeholder result for a failed link, which shows the link itself. */
export const createFailedSourceInfo = (link: string): SourceParseInfo => ({
  api_source: '',
  platform_type: '',
  status: false,
  info_list: [{ info_type: 'text', title: '原链接', source_list: [{ text: link }] }],
});

/** Adds the link to the history, with the text and image of its result. */
export function saveRecord(content: string, info: SourceParseInfo | undefined): void {
  SourceParseRecordStore.shared().addRecord({
    content,
    text: info && getFirstTextSource(info)?.text,
    poster: info && getFirstImageSource(info)?.image_url,
  });
}

/**
 * Returns undefined for a response without content, and for a homepage, which a row cannot show.
 */
function complete(info?: SourceParseInfo): SourceParseInfo | undefined {
  if (!Array.isArray(info?.info_list)) return undefined;
  // A failed result may contain only an explanation.
  const isShown = info.info_list.some(({ source_list }) => !info.status || source_list?.length);
  return isShown ? info : undefined;
}

type Ask = (content: string, line: SourceParseLineNode) => Promise<SourceParseInfo | undefined>;

/** Silent, so that a failed link shows no message during a batch. */
export const extractOfBatch: Ask = async (content, { line_node_type }) => {
  const answer = await fetchSourceParseBatch({ content, line_node_type }, { silent: true });
  return complete(answer?.source_info);
};

export const extractAgain: Ask = async (content, { line_node_type }) => {
  const answer = await fetchSourceParseMix({ content, cursor: null, line_node_type });
  return complete(answer?.source_info);
};
