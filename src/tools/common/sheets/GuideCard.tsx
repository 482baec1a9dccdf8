import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components';
import { $styles, colors } from '@/theme';
import { ToolCard } from '../controls/ToolCard';

interface GuideCardProps {
  /** Start of the title, shown in `color`. */
  lead: string;
  rest: string;
  color?: string;
  children: ReactNode;
}

/** A section of a help sheet. */
export const GuideCard = ({ lead, rest, color = colors.tint, children }: GuideCardProps) => (
  <ToolCard>
    <View style={$styles.row}>
      <Text text={lead} weight="700" style={{ color }} />
      <Text text={rest} weight="700" />
    </View>
    {children}
  </ToolCard>
);
