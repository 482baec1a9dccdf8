import { Button, type ButtonProps } from '@/components';

/** Tells of a failed load where there is no room for `LoadFailed`. */
export const RetryLink = (button: ButtonProps) => (
  <Button
    type="text"
    text="加载失败，点击重试"
    hitSlop={8}
    textProps={{ size: '14' }}
    {...button}
  />
);
