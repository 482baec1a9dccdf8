/*
 * Edits the layout, ratio and borders of a collage through one shared `GridSettings` object. Each
 * tab's panel is an observer that reads its values from the settings and writes through their
 * setters, so a change renders the open panel again and not the whole tab bar. The only local
 * state is the active tab.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/theme';
import {
  IMG_IMAGE_THREE_COVER_ICON_RATIO,
  IMG_VIDEO_GRID_ICON_BORDER,
  IMG_VIDEO_GRID_ICON_LAYOUT,
} from '@/theme/pictures';
import { IconBar } from '../controls/IconBar';
import { OptionTiles } from '../controls/OptionTiles';
import { SliderRow } from '../controls/SliderRow';
import { AspectRatioSelector } from './AspectRatioSelector';
import type { GridSettings } from './GridSettings';
import { type GridLayout, LAYOUT_CONFIGS, placeCells } from './layouts';
import { GRID_RATIOS } from './ratios';

interface GridPanelProps {
  settings: GridSettings;
}

/**
 * The cells are calculated for this size, and its width is also passed to `OptionTiles`, so both
 * must stay equal for the picture to fill its tile.
 */
const TILE = { width: 72, height: 72 };

/**
 * Draws a miniature with the same `placeCells` calculation, but with fixed borders, so the
 * pictures do not follow the border sliders. A cell's corner serves as its key, since cells of a
 * layout do not share one.
 */
const renderCells = (layout: GridLayout, { color }: { color: string }) =>
  placeCells(layout, TILE, { outerWidth: 9, innerWidth: 3 }, 1).map(({ x, y, ...size }) => (
    <View
      key={`${x} ${y}`}
      style={[styles.cell, size, { left: x, top: y, backgroundColor: color }]}
    />
  ));

/**
 * The setters are taken off the settings object and called without it, here and in the other
 * panels, so they must not depend on the caller's `this`. The highlight needs the very object from
 * `LAYOUT_CONFIGS`.
 */
const LayoutSelector = observer(({ settings: { layout, setLayout } }: GridPanelProps) => (
  <OptionTiles
    options={LAYOUT_CONFIGS}
    size={TILE.width}
    hideLabels
    labelOf={({ label }) => label}
    isSelected={(option) => option === layout}
    onSelect={setLayout}
    renderPicture={renderCells}
    style={styles.padded}
  />
));

const RatioSelector = observer(({ settings: { ratio, setRatio } }: GridPanelProps) => (
  <AspectRatioSelector ratios={GRID_RATIOS} selectedRatio={ratio} onSelectRatio={setRatio} />
));

const widths = { min: 0, max: 50, step: 1 };

/**
 * Each slider sends only its own width, so `setBorder` has to keep the other one.
 */
const BorderPanel = observer(({ settings: { border, setBorder } }: GridPanelProps) => (
  <View style={styles.padded}>
    <SliderRow
      {...widths}
      label="外框"
      value={border.outerWidth}
      onValueChange={(outerWidth) => setBorder({ outerWidth })}
    />
    <SliderRow
      {...widths}
      label="内框"
      value={border.innerWidth}
      onValueChange={(innerWidth) => setBorder({ innerWidth })}
    />
  </View>
));

const TOOL_TABS = [
  { label: '布局', icon: IMG_VIDEO_GRID_ICON_LAYOUT, Panel: LayoutSelector },
  { label: '比例', icon: IMG_IMAGE_THREE_COVER_ICON_RATIO, Panel: RatioSelector },
  { label: '边框', icon: IMG_VIDEO_GRID_ICON_BORDER, Panel: BorderPanel },
];

/**
 * Three tabs for layout, ratio and borders. They have the same height, so that the canvas above
 * keeps its size.
 */
export function GridPanel({ settings }: GridPanelProps) {
  // Holds the entry itself, which works with `===` because `TOOL_TABS` is created once. Only the
  // active panel is mounted, so values that must survive a tab change belong in the settings.
  const [activeTab, setActiveTab] = useState(TOOL_TABS[0]!);
  return (
    <>
      <View style={styles.panel}>
        <activeTab.Panel settings={settings} />
      </View>
      <IconBar
        items={TOOL_TABS.map((tab) => ({
          ...tab,
          selected: tab === activeTab,
          onPress: () => setActiveTab(tab),
        }))}
      />
    </>
  );
}

const styles = StyleSheet.create({
  panel: { height: 100, justifyContent: 'center' },
  padded: { paddingHorizontal: spacing.$16 },
  cell: { position: 'absolute', borderRadius: radius.$2, opacity: 0.6 },
});
