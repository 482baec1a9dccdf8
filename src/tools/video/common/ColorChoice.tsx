import { useState } from 'react';
import { ColorRow } from '@/tools/common/color/ColorRow';
import { ColorSheet } from '@/tools/common/color/ColorSheet';

/** The row "颜色" with its sheet. */
export function ColorChoice({ color, onChange }: { color: string; onChange(color: string): void }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <ColorRow label="颜色" color={color} onPress={() => setOpen(true)} />
      <ColorSheet
        visible={isOpen}
        selectedColor={color}
        onSelectColor={onChange}
        onClose={() => setOpen(false)}
      />
    </>
  );
}
