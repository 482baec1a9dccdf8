/*
 * Renders the design tokens of the theme: colours as swatches, spacing as bars, radii as squares,
 * and samples of plain and rich text. Colours, spacing and radii are read from the theme objects,
 * so new entries appear by themselves, whereas text sizes and weights are listed by hand here.
 */
import { View } from 'react-native';
import { RichText, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { GalleryItem, Row } from '../Section';

/**
 * The palette is a nested object, not a colour. Without it, the rest is a flat map from names to
 * colour strings, which Swatches needs.
 */
const { palette, ...semantic } = colors;

/**
 * The border keeps a swatch visible when its colour is close to the background.
 */
const Swatches = ({ of }: { of: Record<string, string> }) => (
  <Row>
    {Object.entries(of).map(([name, color]) => (
      <View key={name} style={{ width: 74, gap: 2 }}>
        <View
          style={{
            height: 28,
            borderRadius: 6,
            borderWidth: 1,
            borderColor: colors.border,
            backgroundColor: color,
          }}
        />
        <Text text={name} size="9" numberOfLines={1} />
      </View>
    ))}
  </Row>
);

const textSizes = ['9', '10', '11', '12', '13', '14', '15', '16', '18', '20', '29'];

/**
 * A spacing is drawn as the width of its bar. The radius squares are 44 wide, so any radius from
 * 22 up looks like the same circle. The rich text sample nests a bold part inside a coloured one,
 * to show that inner tags keep the outer style.
 */
export const ThemeSection = () => (
  <>
    <GalleryItem name="colors">
      <Swatches of={semantic} />
    </GalleryItem>
    <GalleryItem name="colors.palette">
      <Swatches of={palette} />
    </GalleryItem>
    <GalleryItem name="spacing · radius">
      <Row>
        {Object.entries(spacing).map(([name, size]) => (
          <View key={name} style={{ alignItems: 'center' }}>
            <View style={{ width: size, height: 16, backgroundColor: colors.tint }} />
            <Text text={name} size="9" />
          </View>
        ))}
      </Row>
      <Row>
        {Object.entries(radius).map(([name, size]) => (
          <View
            key={name}
            style={{
              width: 44,
              height: 44,
              alignItems: 'center',
              justifyContent: 'center',
              borderRadius: size,
              backgroundColor: colors.tint10,
            }}
          >
            <Text text={name} size="10" />
          </View>
        ))}
      </Row>
    </GalleryItem>
    <GalleryItem name="Text">
      {textSizes.map((size) => (
        <Text key={size} text={`${size} 视频转文字 Aa 123`} size={size} />
      ))}
      <Row>
        {['300', '400', '500', '600', '700'].map((weight) => (
          <Text key={weight} text={`${weight} 粗细`} weight={weight} />
        ))}
      </Row>
    </GalleryItem>
    <GalleryItem name="RichText">
      <RichText
        text={
          '灰色 <color value="#8C8C8C">说明里的<b>重点</b></color>，<size value="20">大字</size><br/><u>下划线</u>、<u style="dashed" color="#FF0000">红色虚线</u>、<i>斜体</i>'
        }
        textStyle={{ fontSize: 14, lineHeight: 24 }}
      />
    </GalleryItem>
  </>
);
