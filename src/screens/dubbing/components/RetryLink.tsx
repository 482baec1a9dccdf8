import { Button, type ButtonProps } from '@/components';

/** Small replacement for `LoadFailed`, for places without enough room. */
export const RetryLink = (button: ButtonProps) => (
  <Button
    type="text"
    text="加载失败，点击重试"
    hitSlop={8}
    textProps={{ size: '14' }}
    {...button}
  />
);
