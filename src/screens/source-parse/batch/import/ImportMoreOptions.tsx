/*
 * Renders a titled white card with one pressable row per import option, for whichever config the
 * caller passes in. Titles, subtitles and row order come from the config, while the icon is looked
 * up here by the option's key. A press is reported through `onPress` with that key, so the caller
 * decides what each way of importing does. No state is kept here.
 */
import { Fragment } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Divider, Icon, PressableButton, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import {
  IMG_TEXT_PARSE_ICON_BEIWANGLU,
  IMG_TEXT_PARSE_ICON_WEIXIN,
  IMG_TEXT_PARSE_ICON_WENJIAN,
  IMG_TEXT_PARSE_ICON_WIFI,
  IMG_TEXT_PARSE_ICON_XIANGCE,
} from '@/theme/pictures';
import type { ImportMoreConfig, ImportMoreKey } from './importMoreConfig';

/**
 * The `Record` type makes the compiler demand a picture for every `ImportMoreKey`, so a new key
 * has to be added here too.
 */
const icons: Record<ImportMoreKey, ImageSourcePropType> = {
  album: IMG_TEXT_PARSE_ICON_XIANGCE,
  file: IMG_TEXT_PARSE_ICON_WENJIAN,
  wechat: IMG_TEXT_PARSE_ICON_WEIXIN,
  voice: IMG_TEXT_PARSE_ICON_BEIWANGLU,
  wifi: IMG_TEXT_PARSE_ICON_WIFI,
};

interface Props {
  config: ImportMoreConfig;
  onPress: (key: ImportMoreKey) => void;
}

/**
 * Keys also serve as React keys, so they must be unique within a config. Dividers come before each
 * row but the first: three options give two dividers, and one option gives none.
 */
export const ImportMoreOptions = ({ config, onPress }: Props) => (
  <>
    <Text text={config.title} size="18" weight="600" />
    <View style={styles.card}>
      {config.options.map(({ key, title, subTitle }, index) => (
        <Fragment key={key}>
          {index > 0 && <Divider margin={0} height={StyleSheet.hairlineWidth} />}
          <PressableButton onPress={() => onPress(key)} style={styles.option}>
            <Image source={icons[key]} style={styles.icon} />
            <View style={styles.texts}>
              <Text text={title} size="16" weight="500" />
              <Text text={subTitle} size="12" style={styles.subTitle} />
            </View>
            <Icon icon="arrow_black" size={14} color={colors.textDim} />
          </PressableButton>
        </Fragment>
      ))}
    </View>
  </>
);

/**
 * `flex: 1` on the texts pushes the arrow to the right edge of the row.
 */
const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    marginTop: spacing.$16,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$12,
    paddingVertical: spacing.$16,
  },
  icon: { width: 40, height: 40 },
  texts: { flex: 1, gap: spacing.$4 },
  subTitle: { color: colors.textDim },
});
