import { useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { CloseCircle, Modal, useAfterHiding, useSafeSheetBottom } from '@/components';
import { Gradient } from '@/platform/views';
import { colors, radius, spacing } from '@/theme';
import { ImportMoreOptions } from './ImportMoreOptions';
import type { ImportMoreConfig, ImportMoreKey } from './importMoreConfig';
import { type ImportGuideType, ThirdPartyImportGuide } from './ThirdPartyImportGuide';

const guides: Partial<Record<ImportMoreKey, ImportGuideType>> = { voice: 0, wechat: 1, wifi: 2 };

export interface ImportMoreModalProps {
  isVisible: boolean;
  config: ImportMoreConfig;
  onClose: () => void;
  onFilePress: () => void;
  onAlbumPress: () => void;
  /** Called when a file has been received over Wi-Fi. */
  onWifiFilePick: (path: string, fileName: string) => void;
}

/** Sheet with the other ways to import links. */
export function ImportMoreModal(props: ImportMoreModalProps) {
  const { isVisible, config, onClose, onFilePress, onAlbumPress, onWifiFilePick } = props;
  const [guide, setGuide] = useState<ImportGuideType>();
  /** The system's picker must not open while the sheet is still closing. */
  const after = useAfterHiding();
  const paddingBottom = useSafeSheetBottom();
  const height = 0.6 * useWindowDimensions().height;

  const choose = (key: ImportMoreKey) => {
    if (Object.hasOwn(guides, key)) return setGuide(guides[key]);
    after.remember(key === 'file' ? onFilePress : onAlbumPress);
    onClose();
  };
  const takeFile = (path: string, fileName: string) => {
    onWifiFilePick(path, fileName);
    onClose();
  };
  const goOn = () => {
    setGuide(undefined);
    after.run();
  };
  return (
    <Modal model="sheet" isVisible={isVisible} onBackdropPress={onClose} onModalHide={goOn}>
      <Gradient
        colors={['#E9EDFF', '#F8F8F8', colors.palette.neutral100]}
        locations={[0, 0.41, 1]}
        style={[styles.sheet, { paddingBottom }, guide !== undefined && { height }]}
      >
        {guide === undefined ? (
          <ImportMoreOptions config={config} onPress={choose} />
        ) : (
          <ThirdPartyImportGuide
            type={guide}
            onBack={() => setGuide(undefined)}
            wifiPageConfig={config.wifiPageConfig}
            onWifiFilePick={takeFile}
          />
        )}
        <CloseCircle onPress={onClose} />
      </Gradient>
    </Modal>
  );
}

const styles = StyleSheet.create({
  sheet: {
    overflow: 'hidden',
    paddingTop: spacing.$20,
    paddingHorizontal: spacing.$16,
    borderTopLeftRadius: radius.$20,
    borderTopRightRadius: radius.$20,
  },
});
