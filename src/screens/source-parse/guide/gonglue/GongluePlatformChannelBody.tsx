/*
 * Stacks the guide entries and puts an optional button picture below them, with sizes taken from
 * the channel helpers. Those helpers replace a width of 0 with an estimate from the window, so the
 * pictures have a usable width before the first measurement.
 */
import { StyleSheet, View } from 'react-native';
import type { GonglueEntry } from '@/media/player';
import { GuideItemView } from '@/media/player';
import { spacing } from '@/theme';
import type { GonglueButton } from '../../model/guides';
import { ActionPicture } from './ActionPicture';
import {
  getGonglueBarButtonMaxDisplayHeightPx,
  resolveGongluePlatformActionBarWidth,
  resolveGongluePlatformLongImageWidth,
} from './channel';

interface Props {
  gonglueList: GonglueEntry[];
  /** 0 until it is measured. */
  contentInnerWidth: number;
  /**
   * Shown if it has an image_url; actions without a picture draw nothing. Its width is 80% of the
   * inner width, so 300 gives 240, while the entries above use the full 300.
   */
  button?: GonglueButton;
}

/** Explains how to use another client of the service. Needs a parent that scrolls. */
export const GongluePlatformChannelBody = ({ gonglueList, contentInnerWidth, button }: Props) => (
  <>
    {gonglueList.map((entry, index) => (
      <GuideItemView
        // biome-ignore lint/suspicious/noArrayIndexKey: entries have no name
        key={index}
        item={entry}
        width={resolveGongluePlatformLongImageWidth(contentInnerWidth)}
        maxButtonHeight={getGonglueBarButtonMaxDisplayHeightPx()}
        isFirst={index === 0}
      />
    ))}
    {!!button?.image_url && (
      <View style={[styles.centred, gonglueList.length > 0 && styles.below]}>
        <ActionPicture
          uri={button.image_url}
          layoutWidth={resolveGongluePlatformActionBarWidth(contentInnerWidth)}
          maxDisplayHeight={getGonglueBarButtonMaxDisplayHeightPx()}
          actions={button.dp_actions}
        />
      </View>
    )}
  </>
);

/**
 * The margin of below is added when entries precede the button, so a button on its own starts at
 * the top.
 */
const styles = StyleSheet.create({
  centred: { alignItems: 'center' },

  below: { marginTop: spacing.$20 },
});
