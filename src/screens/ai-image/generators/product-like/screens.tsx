/*
 * Defines three screens that start from a local picture and a ratio and differ in one further
 * card. Each creates its own generator for a fixed kind and hands it to the shared core, which
 * places the cards in GeneratorPage. The kind also selects the draft, and thereby which of the
 * fields are required.
 */
import type { ReactNode } from 'react';
import type { ScreenProps } from '@/services/routes';
import { RatioCard, TextCard } from '../formCards';
import type { Generator } from '../Generator';
import { GeneratorPage } from '../GeneratorPage';
import { useGenerator } from '../useGenerator';
import { EffectCard } from './EffectCard';
import { ImageCard } from './ImageCard';

interface Props {
  generator: Generator;
  hint?: string;
  /** Card that differs between the three kinds. */
  children: ReactNode;
}

const AiImageProductLikeScreenCore = ({
  generator,
  hint = '支持JPG、PNG等常见图片',
  children,
}: Props) => (
  <GeneratorPage generator={generator}>
    <ImageCard generator={generator} hint={hint} />
    <RatioCard generator={generator} />
    {children}
  </GeneratorPage>
);

/**
 * The note is optional: the draft sends it as other, without a check.
 */
export function TextCreateAiImageProductScreen({ route }: ScreenProps<'TextCreateAiImageProduct'>) {
  const generator = useGenerator('product', route.params);
  return (
    <AiImageProductLikeScreenCore generator={generator} hint="支持JPG、PNG等常见产品图">
      <TextCard
        generator={generator}
        title="产品补充(选填)"
        placeholder="简单描述产品特点，如：护肤品、美妆、零食等"
      />
    </AiImageProductLikeScreenCore>
  );
}

/**
 * There is no text field here; the prompt comes from the chosen effect.
 */
export function TextCreateAiImageTushengwanwuScreen({
  route,
}: ScreenProps<'TextCreateAiImageTushengwanwu'>) {
  const generator = useGenerator('tushengwanwu', route.params);
  return (
    <AiImageProductLikeScreenCore generator={generator}>
      <EffectCard generator={generator} />
    </AiImageProductLikeScreenCore>
  );
}

/**
 * Joined by line breaks to form one placeholder of several lines.
 */
const DESCRIPTION_EXAMPLES = [
  '描述你想要的效果，例如：',
  '• 让一位优雅的女士拿着这个产品',
  '• 把产品放在大理石台面上',
  '• 添加圣诞节氛围的装饰',
  '• 去掉背景换成纯白色',
].join('\n');

/**
 * Uses the same text card as the product screen, but here the draft requires the text and sends it
 * as prompt.
 */
export function TextCreateAiImageYijuhuagaituScreen({
  route,
}: ScreenProps<'TextCreateAiImageYijuhuagaitu'>) {
  const generator = useGenerator('yijuhuagaitu', route.params);
  return (
    <AiImageProductLikeScreenCore generator={generator}>
      <TextCard generator={generator} title="自定义描述" placeholder={DESCRIPTION_EXAMPLES} />
    </AiImageProductLikeScreenCore>
  );
}
