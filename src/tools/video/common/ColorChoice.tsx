import { type ComponentProps, useState } from 'react';
import { ColorRow } from '@/tools/common/color/ColorRow';
import { ColorSheet } from '@/tools/common/color/ColorSheet';

interface ColorChoiceProps {
  color: string;
  label?: string;
  /** Beside the colour: its digits, or a prompt. */
  text?: string;
  sheet?: Pick<ComponentProps<typeof ColorSheet>, 'title' | 'swatches' | 'hasBackdrop'>;
  onChange(color: string): void;
}

/** A row that shows a colour, with the sheet that changes it. */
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
