/*
 * Offers six speeds from 0.5x to 2x in one row; the caller holds the selected one.
 */
import { OptionChips } from '@/tools/common/controls/OptionChips';

const SPEEDS = [0.5, 0.75, 1, 1.25, 1.5, 2];

export const SpeedChips = (props: { speed: number; onSelect(speed: number): void }) => (
  <OptionChips
    options={SPEEDS}
    columns={SPEEDS.length}
    gap={6}
    labelOf={(speed) => `${speed}x`}
    isSelected={(speed) => speed === props.speed}
    onSelect={props.onSelect}
  />
);
