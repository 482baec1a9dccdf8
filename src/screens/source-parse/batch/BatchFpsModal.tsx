import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { getFirstVideoSource, getMergeableAudioUriFromInfoList } from '../model/sources';
import { FpsSettingModal } from '../results';
import { BatchContentController } from './BatchContentController';

/** Lets the user choose the quality of one row. */
export const BatchFpsModal = observer(() => {
  const { results } = BatchContentController.shared();
  const { batchFpsModalRowIndex } = results;
  // The sheet tells the choice after it has closed, and still shows the row while it leaves.
  const row = useRef(0);
  row.current = batchFpsModalRowIndex ?? row.current;
  const shown = row.current;
  const info = results.rows[shown]?.info;
  const fpsList = info && getFirstVideoSource(info)?.video_fps_list;
  if (!fpsList?.length) return null;
  return (
    <FpsSettingModal
      isVisible={batchFpsModalRowIndex !== null}
      selected={results.getEffectiveFpsIndexForBatchRow(shown)}
      fpsList={fpsList}
      mergeableAudioUri={getMergeableAudioUriFromInfoList(info?.info_list)}
      onConfirmPress={(index) => results.setBatchVideoFpsIndexForRow(shown, index)}
      onClose={results.closeBatchFpsModal}
    />
  );
});
