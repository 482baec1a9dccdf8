/*
 * Draws a sheet with one picture per line node and a radio on the selected one. The list, the
 * selected index and the visibility come from the shared controller; a choice writes the index
 * back and then hides the sheet. Nodes are selected by their position, so an index has a meaning
 * only together with the current order of `lineNodes`.
 */
import { observer } from 'mobx-react-lite';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AutoImageButton, CloseCircle, Modal, Radio, useContentScale } from '@/components';
import { colors } from '@/theme';
import { IMG_SOURCE_PARSE_LINE_NODE_BANNER } from '@/theme/pictures';
import { SourceParseController } from '../stores/SourceParseController';

/** Lets the user choose the line node, the server's route to the platforms. */
export const LineNodeModal = observer(() => {
  const controller = SourceParseController.shared();
  const { lineNodes, selectedLineNodeIndex, isLineNodeModalVisible } = controller;
  // The window's height limits the sheet. With k = 1, a window 740 high gives min(706, 640) = 640,
  // and one 900 high gives the full 706.
  const window = useWindowDimensions();
  // All sizes scale with the page's content width.
  const { width, s: k } = useContentScale();
  const close = () => controller.setLineNodeModalVisible(false);
  // The picture and its radio both call this, so a tap on either does the same. Choosing the node
  // that is already selected also closes the sheet.
  const choose = (index: number) => {
    controller.setSelectedLineNodeIndex(index);
    close();
  };
  // The sheet and the panel share this radius. Of the banner's height of 134 * k, 16 * k are cut
  // off at the top and the panel covers 32 * k, which leaves 86 * k above the panel.
  const corner = 16 * k;
  return (
    <Modal
      isVisible={isLineNodeModalVisible && lineNodes.length > 0}
      model="sheet"
      onBackdropPress={close}
    >
      <View
        style={[
          styles.sheet,
          { height: Math.min(706 * k, window.height - 100 * k) },
          { borderTopLeftRadius: corner, borderTopRightRadius: corner },
        ]}
      >
        <Image
          source={IMG_SOURCE_PARSE_LINE_NODE_BANNER}
          style={{ width: '100%', height: 134 * k, marginTop: -16 * k }}
        />
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={[
            styles.panel,
            { marginTop: -32 * k, marginHorizontal: 10 * k },
            { borderTopLeftRadius: corner, borderTopRightRadius: corner },
          ]}
          contentContainerStyle={{
            gap: 14 * k,
            paddingTop: 12 * k,
            paddingBottom: 16 * k,
            paddingHorizontal: 10 * k,
          }}
        >
          {lineNodes.map(({ line_node_type, line_node_name, image_url }, index) => (
            <AutoImageButton
              key={`${line_node_type}-${line_node_name}`}
              accessibilityLabel={line_node_name}
              autoImageProps={{
                source: { uri: image_url },
                maxWidth: Math.max(1, width - 20 * k),
              }}
              onPress={() => choose(index)}
            >
              <View style={[styles.mark, { right: 12 * k }]}>
                <Radio
                  size={22 * k}
                  accessibilityLabel={`选择${line_node_name}`}
                  checked={index === selectedLineNodeIndex}
                  onChange={() => choose(index)}
                />
              </View>
            </AutoImageButton>
          ))}
        </ScrollView>
        <CloseCircle scale={k} style={{ top: 10 * k, right: 10 * k }} onPress={close} />
      </View>
    </Modal>
  );
});

const styles = StyleSheet.create({
  sheet: { overflow: 'hidden', backgroundColor: '#EEF4FF' },
  panel: { flex: 1, backgroundColor: colors.white },
  mark: { position: 'absolute', top: 0, height: '50%', justifyContent: 'center' },
});
