/*
 * Builds a header with a picture in place of the title, and the button to the task records that a
 * page can pass as its right side.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { Button, HEADER_HEIGHT, Header, PressableIcon } from '@/components';
import { goBack, navigate } from '@/services/navigation';
import { radius, spacing } from '@/theme';
import { IMG_WATCH_VIDEO_REN_ICON } from '@/theme/pictures';

interface Props {
  /** Text of the picture, for screen readers. */
  title: string;
  picture: ImageSourcePropType;
  width: number;
  /**
   * Defaults to HEADER_HEIGHT, which also caps larger values through maxHeight.
   */
  height?: number;
  /**
   * Only undefined brings the back button; null is passed on to Header.
   */
  left?: ReactNode;
  right?: ReactNode;
}

/**
 * One element for all headers, as it depends on no props.
 */
const smallBack = (
  <PressableIcon
    icon="back_small"
    size={24}
    hitSlop={10}
    accessibilityLabel="返回"
    onPress={goBack}
  />
);

/** Header with a picture as title. */
export function PictureHeader(props: Props) {
  const { title, picture, width, height = HEADER_HEIGHT, left = smallBack, right } = props;
  return (
    <Header
      LeftActionComponent={left}
      RightActionComponent={right}
      titleMode="center"
      TitleComponent={
        <Image
          source={picture}
          accessibilityLabel={title}
          resizeMode="contain"
          style={[styles.picture, { width, height }]}
        />
      }
    />
  );
}

export const TaskRecordsButton = () => (
  <Button
    text="任务记录"
    textProps={{ size: '12', weight: '500' }}
    LeftActionComponent={<Image source={IMG_WATCH_VIDEO_REN_ICON} style={styles.icon} />}
    gap={2}
    radius={radius.$14}
    style={styles.records}
    onPress={() => navigate('TaskRecord')}
  />
);

/**
 * maxWidth lets a wide picture shrink to its container, and resizeMode contain keeps its ratio
 * then.
 */
const styles = StyleSheet.create({
  picture: { maxWidth: '100%', maxHeight: HEADER_HEIGHT },
  records: { height: 28, paddingLeft: spacing.$6, paddingRight: spacing.$10 },
  icon: { width: 18, height: 18 },
});
