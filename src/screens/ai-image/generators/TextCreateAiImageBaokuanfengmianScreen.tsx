/*
 * Assembles the cover form: a link or picture as the source, then ratio, style and an optional
 * note, all editing the form of one generator. GeneratorPage adds the submit button and the
 * loading states around them.
 */
import { AppConfig } from '@/services/AppConfig';
import type { ScreenProps } from '@/services/routes';
import { RatioCard, StyleCard, TextCard } from './formCards';
import { GeneratorPage } from './GeneratorPage';
import { SourceBlock } from './SourceBlock';
import { useGenerator } from './useGenerator';

/**
 * Built once when the module loads, so AppConfig.ImageCdnUrl must be set by then.
 */
const BAOKUANFENGMIAN_TOP_IMAGE_URL = `${AppConfig.ImageCdnUrl}/tamble/imgs/peiyin/app_baokuanfengmian_top.png`;

export function TextCreateAiImageBaokuanfengmianScreen({
  route,
}: ScreenProps<'TextCreateAiImageBaokuanfengmian'>) {
  const generator = useGenerator('baokuanfengmian', route.params);
  return (
    <GeneratorPage generator={generator}>
      <SourceBlock
        generator={generator}
        topImageUrl={BAOKUANFENGMIAN_TOP_IMAGE_URL}
        linkHint="在这里粘贴主流图片链接，智能生成链接同款封面"
        imageHint="支持JPG、PNG等常见产品图"
      />
      <RatioCard generator={generator} />
      <StyleCard generator={generator} title="画面风格" />
      <TextCard
        generator={generator}
        title="补充说明(选填)"
        placeholder="简单描述封面需求，如：护肤品促销、零食开箱等"
      />
    </GeneratorPage>
  );
}
