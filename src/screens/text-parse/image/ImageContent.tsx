/*
 * Lets the user pick one picture and start extracting its text. ImageContentController holds the
 * picture's uri and the picker's visibility, and the uri alone decides between the two layouts.
 * The picker's selection goes back to the controller, whose change renders the component again.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Card, CloseCircle, ImageButton } from '@/components';
import { MediaPicker } from '@/media/picker';
import { Invitation, OperateButtons, Panel } from '../components/panel';
import { ImageContentController } from './ImageContentController';

export const ImageContent = observer(() => {
  const controller = ImageContentController.shared();
  // An empty uri means that nothing is selected; the close button returns to that state by setting
  // it. The same pick function serves the first choice, a press on the picture and the button for
  // choosing again.
  const { uri, didPickButtonClicked: pick } = controller;
  return (
    <>
      <Panel>
        <Card isFlush style={styles.card}>
          {uri ? (
            <>
              <ImageButton
                source={{ uri }}
                accessibilityLabel="更换图片"
                style={styles.picture}
                imageStyle={styles.picture}
                onPress={pick}
              />
              <CloseCircle style={styles.close} onPress={() => controller.setUri('')} />
            </>
          ) : (
            <Invitation icon="image_3" text="支持JPG、PNG等格式的图片提取文字" />
          )}
        </Card>
        {uri ? (
          <OperateButtons
            text="图片提取文字"
            onPress={controller.didParseButtonClicked}
            onChooseAgain={pick}
          />
        ) : (
          <OperateButtons text="选择本地图片" onPress={pick} />
        )}
      </Panel>
      <MediaPicker
        visible={controller.isMediaPickerVisible}
        assetType="Photos"
        selectionMode="single"
        onClose={() => controller.setMediaPickerVisible(false)}
        onSelect={controller.onMediaPickerSelect}
      />
    </>
  );
});

/**
 * The fixed card height keeps the buttons in place when a picture appears or is removed, and
 * contain shows the whole picture whatever its shape.
 */
const styles = StyleSheet.create({
  card: { height: 195 },
  picture: { width: '100%', height: '100%', resizeMode: 'contain' },
  close: { top: 12, right: 12 },
});
