import { fetchSourceParseBatch, fetchSourceParseMix } from '../../model/api';
import type { SourceParseLineNode } from '../../model/configuration';
import type { SourceParseInfo } from '../../model/parseResult';
import { getFirstImageSource, getFirstTextSource } from '../../model/sources';
import { SourceParseRecordStore } from '../../records/SourceParseRecordStore';

/** The row of a link that the server gave no result for: it shows the link itself. */
export const createFailedSourceInfo = (link: string): SourceParseInfo => ({
  api_source: '',
  platform_type: '',
  status: false,
  info_list: [{ info_type: 'text', title: '原链接', source_list: [{ text: link }] }],
});

/** Keeps the link on the phone, with what was found behind it if anything was. */
export function saveRecord(content: string, info: SourceParseInfo | undefined): void {
  SourceParseRecordStore.shared().addRecord({
    content,
    text: info && getFirstTextSource(info)?.text,
    poster: info && getFirstImageSource(info)?.image_url,
  });
}

/** An answer with nothing to show is none; the works of a homepage, too, have no place in a row. */
function complete(info?: SourceParseInfo): SourceParseInfo | undefined {
  if (!Array.isArray(info?.info_list)) return undefined;
  // A failure may come with nothing but its explanation.
  const isShown = info.info_list.some(({ source_list }) => !info.status || source_list?.length);
  return isShown ? info : undefined;
}

type Ask = (content: string, line: SourceParseLineNode) => Promise<SourceParseInfo | undefined>;

/** Silent: one link that fails must not cover the others with messages. */
export const extractOfBatch: Ask = async (content, { line_node_type }) => {
  const answer = await fetchSourceParseBatch({ content, line_node_type }, { silent: true });
  return complete(answer?.source_info);
};

export const extractAgain: Ask = async (content, { line_node_type }) => {
  const answer = await fetchSourceParseMix({ content, cursor: null, line_node_type });
  return complete(answer?.source_info);
};
