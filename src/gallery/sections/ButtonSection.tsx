/*
 * Shows the button components in their variants, to be pressed by hand. The samples that react to
 * a press share one handler, which raises the number in the first item's caption, so one place
 * shows whether a press arrived. That counter is the only state.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  AutoImageButton,
  Button,
  type ButtonType,
  Divider,
  GHPressable,
  ImageButton,
  PressableButton,
  PressableIcon,
  Text,
} from '@/components';
import { colors } from '@/theme';
import { IMG_DUBBING_RECORDS_BUTTON } from '@/theme/pictures';
import { GalleryItem, Row } from '../Section';
import { samplePicture } from './samplePicture';

/**
 * The annotation rejects unknown names but does not demand a full list, so a type added to
 * `ButtonType` appears only once it is added here. Each entry is also the key and the label of its
 * sample.
 */
const types: ButtonType[] = [
  'default',
  'primary',
  'primary-linear-gradient',
  'secondary',
  'danger',
  'text',
  'assistant',
  'info',
];
/**
 * One size for most samples, so that they differ in the props on show and not in their dimensions.
 */
const large = { height: 44, paddingHorizontal: 16 };

export function ButtonSection() {
  // Goes back to 0 when the user picks another section, because this one then unmounts. Switching
  // between this section alone and all sections keeps the count, since the key stays the same.
  const [presses, setPresses] = useState(0);
  // Counts from this render's `presses`, so the handler has to be new in each render. One kept
  // from the first render would set 1 again and again.
  const onPress = () => setPresses(presses + 1);
  // The fragment adds no view, so the items are spaced by the `gap` of the gallery's scroll view.
  // Some labels describe the expected result, such as the long one that must be cut off at its end
  // to leave room for the components on both sides; it shows this only while it is too long for
  // its button.
  return (
    <>
      <GalleryItem name={`Button · ${presses}`}>
        <Row>
          {types.map((type) => (
            <Button
              key={type}
              type={type}
              text={type}
              radius={12}
              style={large}
              onPress={onPress}
            />
          ))}
        </Row>
        <Button type="primary" text="disabled" disabled radius={12} style={large} />
        <Button
          type="secondary"
          text="iconProps · rightIconProps"
          iconProps={{ icon: 'download_1', size: 18 }}
          rightIconProps={{ icon: 'arrow_blue', size: 14 }}
          radius={12}
          style={large}
          onPress={onPress}
        />
        <Button
          type="primary-linear-gradient"
          text="centerLabel"
          centerLabel
          rightIconProps={{ icon: 'arrow_black', size: 14, color: colors.palette.neutral100 }}
          radius={22}
          style={large}
          onPress={onPress}
        />
        <Button
          text="LeftActionComponent 旁边的长标签会让出位置，自己在末尾截断"
          textProps={{ numberOfLines: 1 }}
          LeftActionComponent={<Text text="左" />}
          RightActionComponent={<Text text="右" />}
          radius={12}
          style={large}
          onPress={onPress}
        />
        <Row>
          <Button
            vertical
            text="vertical"
            iconProps={{ icon: 'video_1', size: 24 }}
            radius={12}
            style={{ width: 84, height: 72 }}
            onPress={onPress}
          />
          <Button
            text="gradientColors"
            textProps={{ style: { color: colors.palette.neutral100 } }}
            gradientColors={['#FF5018', '#FF975D']}
            radius={12}
            style={large}
            onPress={onPress}
          />
        </Row>
      </GalleryItem>
      <GalleryItem name="ImageButton · AutoImageButton · PressableIcon">
        <Row>
          <ImageButton
            source={IMG_DUBBING_RECORDS_BUTTON}
            accessibilityLabel="记录"
            onPress={onPress}
          />
          <AutoImageButton
            autoImageProps={{ source: { uri: samplePicture }, maxHeight: 30 }}
            accessibilityLabel="图片"
            onPress={onPress}
          />
          <PressableIcon icon="close_1" size={16} accessibilityLabel="关闭" onPress={onPress} />
          <PressableIcon icon="setting_1" size={24} accessibilityLabel="设置" onPress={onPress} />
        </Row>
      </GalleryItem>
      <GalleryItem name="PressableButton · GHPressable">
        <Row>
          <PressableButton
            style={{ padding: 16, borderRadius: 16, backgroundColor: colors.palette.neutral100 }}
            onPress={onPress}
          >
            <Text text="按住变暗" />
          </PressableButton>
          <GHPressable
            style={{ padding: 16, borderRadius: 16, backgroundColor: colors.palette.neutral100 }}
            onPress={onPress}
          >
            <Text text="按住变淡" />
          </GHPressable>
        </Row>
      </GalleryItem>
      <GalleryItem name="Divider">
        <Divider />
        <View style={{ flexDirection: 'row', alignItems: 'center' }}>
          <Text text="左" />
          <Divider vertical />
          <Text text="右" />
        </View>
      </GalleryItem>
    </>
  );
}
