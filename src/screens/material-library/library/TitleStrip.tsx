/*
 * Draws the title of the library with the number of today's updates, one box per digit, on a
 * gradient band. Positions are given for a scale of 1 and multiplied by the scale of the content,
 * so that the pictures keep their places on the band at other widths.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { keyed, Text, useContentScale } from '@/components';
import { Gradient } from '@/platform/views';
import { colors, spacing } from '@/theme';
import {
  IMG_MATERIAL_LIBRARY_TITLE_ICON,
  IMG_MATERIAL_LIBRARY_TITLE_TIP,
  IMG_MATERIAL_LIBRARY_TITLE_TODAY,
} from '@/theme/pictures';
import { MaterialLibraryController } from './MaterialLibraryController';

/**
 * Shown while there is no header or it has no count. A count of 0 is a value and is shown as 0.
 */
const FALLBACK_COUNT = 598;
const BAND = ['#C9DFFF', '#E3ECFF', '#BBD6FF'];

export const TitleStrip = observer(() => {
  const { s } = useContentScale();
  const { headerConfig } = MaterialLibraryController.shared();
  // 598 becomes "5", "9" and "8".
  const digits = [...String(headerConfig?.today_update_count ?? FALLBACK_COUNT)];
  // At a scale of 1.2 the icon's place(7, -17, 57, 57) gives left 8.4, top -20.4 and a side of
  // 68.4. It rises above the strip by just the strip's top margin of 17, and its bottom at 40
  // meets that of the band, 4 + 36.
  const place = (left: number, top: number, width: number, height: number) =>
    ({
      position: 'absolute',
      left: left * s,
      top: top * s,
      width: width * s,
      height: height * s,
    }) as const;
  const box = { width: 17 * s, height: 20 * s, marginLeft: 3 * s, borderRadius: 5 * s };
  return (
    <View style={{ height: 41 * s, marginTop: 17 * s, marginHorizontal: spacing.page }}>
      <Gradient angle={90} colors={BAND} style={[place(0, 4, 355, 36), { borderRadius: 12 * s }]} />
      <Image source={IMG_MATERIAL_LIBRARY_TITLE_ICON} style={place(7, -17, 57, 57)} />
      <Image source={IMG_MATERIAL_LIBRARY_TITLE_TIP} style={place(61, 13, 130, 16)} />
      <View style={[styles.count, { right: 12 * s, top: 4 * s, bottom: s }]}>
        <Image
          source={IMG_MATERIAL_LIBRARY_TITLE_TODAY}
          style={{ width: 52 * s, height: 14 * s, marginRight: 3 * s }}
        />
        {keyed(digits).map(([key, digit]) => (
          <View key={key} style={[styles.box, box]}>
            <Text
              text={digit}
              weight="700"
              style={{ color: colors.white, fontSize: 14 * s, lineHeight: 18 * s }}
            />
          </View>
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  count: { position: 'absolute', flexDirection: 'row', alignItems: 'center' },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.white,
    backgroundColor: '#1F4FB8',
  },
});
