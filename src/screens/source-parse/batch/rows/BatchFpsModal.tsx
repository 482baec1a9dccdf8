import { observer } from 'mobx-react-lite';
import { getFirstVideoSource, getMergeableAudioUriFromInfoList } from '../../model/sources';
import { FpsSettingModal } from '../../results/quality/FpsSettingModal';
import { BatchContentController } from '../store/BatchContentController';

/** Lets the user choose the quality of one row. */
export const BatchFpsModal = observer(() => {
  const { results } = BatchContentController.shared();
  // The sheet clears the index on closing, before it calls `onConfirmPress`.
  const row = results.batchFpsModalRowIndex;
  if (row === null) return null;
  const info = results.rows[row]?.info;
  const fpsList = info && getFirstVideoSource(info)?.video_fps_list;
  if (!fpsList?.length) return null;
  return (
    <FpsSettingModal
      isVisible
      selected={results.getEffectiveFpsIndexForBatchRow(row)}
      fpsList={fpsList}
      mergeableAudioUri={getMergeableAudioUriFromInfoList(info?.info_list)}
      onConfirmPress={(index) => results.setBatchVideoFpsIndexForRow(row, index)}
      onClose={results.closeBatchFpsModal}
    />
  );
});
