/*
 * Gives the general setting and switch rows one shared look, so that both kinds match.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { SettingRow, SwitchRow } from '@/components';
import { controlStyles } from './look';

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingVertical: 0, paddingHorizontal: 0 },
});

/**
 * Spread before the caller's props, so a caller can override each value; a `style` passed in
 * replaces this one instead of merging with it.
 */
const look = { weight: '400', titleStyle: controlStyles.label, style: styles.row } as const;

/** Rows for the panel of a tool. */
export const ToolSettingRow = (props: ComponentProps<typeof SettingRow>) => (
  <SettingRow {...look} {...props} />
);

export const ToolSwitchRow = (props: ComponentProps<typeof SwitchRow>) => (
  <SwitchRow {...look} {...props} />
);
