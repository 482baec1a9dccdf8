/*
 * Resolves the tab's notice once and passes it to whichever layout `ResultFrame` picks: the single
 * one for one text, the multi one for more. An empty list shows neither.
 */
import type { SourceInfoItem } from '../../model/parseResult';
import { ResultFrame } from '../components/ResultFrame';
import { resolveTabNoticeTip } from '../components/Warning';
import { SourceContentTextMulti } from './SourceContentTextMulti';
import { SourceContentTextSingle } from './SourceContentTextSingle';

/** Shows the caption of a post, or several texts. */
export function SourceContentText({ data }: { data: SourceInfoItem }) {
  const noticeTip = resolveTabNoticeTip(data);
  return (
    <ResultFrame
      data={data}
      single={(item) => <SourceContentTextSingle data={item} noticeTip={noticeTip} />}
      multi={(list) => <SourceContentTextMulti sourceList={list} noticeTip={noticeTip} />}
    />
  );
}
