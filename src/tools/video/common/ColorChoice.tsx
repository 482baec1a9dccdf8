import { type ComponentProps, useState } from 'react';
import { ColorRow } from '@/tools/common/color/ColorRow';
import { ColorSheet } from '@/tools/common/color/ColorSheet';

interface ColorChoiceProps {
  color: string;
  label?: string;
  /** Shown beside the colour: its hex code or a prompt. */
  text?: string;
  sheet?: Pick<ComponentProps<typeof ColorSheet>, 'title' | 'swatches' | 'hasBackdrop'>;
  onChange(color: string): void;
}

/** A row that shows a colour and opens the colour picker. */
export function ColorChoice({ color, label = '颜色', text, sheet, onChange }: ColorChoiceProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <ColorRow label={label} color={color} text={text} onPress={() => setOpen(true)} />
      <ColorSheet
        {...sheet}
        visible={isOpen}
        selectedColor={color}
        onSelectColor={onChange}
        onClose={() => setOpen(false)}
      />
    </>
  );
}
