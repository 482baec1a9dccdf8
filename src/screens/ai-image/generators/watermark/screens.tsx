/*
 * Defines two screens for pictures with watermarks. One takes only album pictures and submits them
 * through the generator; the other also takes links, which go to LinkResolution instead. The form
 * supplies the link, the resolution keeps the results, and LinkResult shows them below the submit
 * button.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ColorfulTabBar, ContentSingle } from '@/screens/source-parse';
import { AppConfig } from '@/services/AppConfig';
import type { ScreenProps } from '@/services/routes';
import { ParsingWaitModal } from '@/tasks';
import { colors, radius, spacing } from '@/theme';
import { DOUBAO_QUSHUIYIN_TASK_TYPE, JIMENG_QUSHUIYIN_TASK_TYPE } from '../../model/kinds';
import { GeneratorPage } from '../GeneratorPage';
import { SourceBlock } from '../SourceBlock';
import { useGenerator } from '../useGenerator';
import { LinkResolution } from './LinkResolution';

const JIMENG_QUSHUIYIN_TOP_IMAGE_URL = `${AppConfig.ImageCdnUrl}/tamble/imgs/peiyin/app_jimeng_image_top.png`;

/**
 * Both screens spread this into SourceBlock, so they share the banner and the hint.
 */
const source = {
  topImageUrl: JIMENG_QUSHUIYIN_TOP_IMAGE_URL,
  imageHint: '支持JPG、PNG等常见截图图片',
};

/**
 * Without a linkHint SourceBlock offers no link tab, which matches the image-only draft of this
 * kind.
 */
export function TextCreateAiImageDoubaoqushuiyinScreen({
  route,
}: ScreenProps<'TextCreateAiImageDoubaoqushuiyin'>) {
  const generator = useGenerator(DOUBAO_QUSHUIYIN_TASK_TYPE, route.params);
  return (
    <GeneratorPage generator={generator} submitText="开始处理">
      <SourceBlock {...source} generator={generator} />
    </GeneratorPage>
  );
}

const LinkResult = observer(({ resolution }: { resolution: LinkResolution }) => {
  const { items, selectedIndex, select } = resolution;
  // About half of the window, but at least 320: a window height of 800 gives 416, and one of 500
  // gives 320 instead of 260.
  const height = Math.max(320, Math.round(useWindowDimensions().height * 0.52));
  // Comes after the window hook, which has to run on every render.
  if (!items.length) return null;
  return (
    <View style={styles.panel}>
      {items.length > 1 && (
        <ColorfulTabBar
          tabs={items.map(({ title }) => title ?? '')}
          selectedIndex={selectedIndex}
          onTabPress={select}
        />
      )}
      <ContentSingle sourceList={items} selectedIndex={selectedIndex} height={height} />
    </View>
  );
});

export const TextCreateAiImageJimengqushuiyinScreen = observer(
  ({ route }: ScreenProps<'TextCreateAiImageJimengqushuiyin'>) => {
    const generator = useGenerator(JIMENG_QUSHUIYIN_TASK_TYPE, route.params);
    // Kept in state, so the results survive rerenders.
    const [resolution] = useState(() => new LinkResolution());
    const { form } = generator;
    const { isResolving } = resolution;
    const hasLink = !!form.link.trim();
    // Removes old results once the link is emptied. The effect depends on hasLink rather than the
    // link, so changing one link into another keeps the results on screen.
    useEffect(() => {
      if (!hasLink) resolution.clear();
    }, [hasLink, resolution]);

    // On the link tab validate comes before resolve, because the draft's check for a blank link is
    // not part of LinkResolution. The album tab leaves everything to submit.
    function handleSubmit() {
      if (!form.isLinkTab) void generator.submit();
      else if (generator.validate()) void resolution.resolve(form.link);
    }

    // isResolving locks the submit button and the source inputs while the modal is visible.
    return (
      <GeneratorPage
        generator={generator}
        submitText="开始处理"
        disabled={isResolving}
        result={<LinkResult resolution={resolution} />}
        onSubmit={handleSubmit}
      >
        <SourceBlock
          {...source}
          generator={generator}
          linkHint="在这里粘贴图片链接，智能消除水印内容"
          disabled={isResolving}
        />
        <ParsingWaitModal
          visible={isResolving}
          title="链接解析中..."
          description="正在解析链接，请稍候"
          hideSecondaryActions
        />
      </GeneratorPage>
    );
  },
);

const styles = StyleSheet.create({
  panel: {
    paddingTop: spacing.$10,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
});
