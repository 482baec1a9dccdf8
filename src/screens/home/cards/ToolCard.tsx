/*
 * Shows a zone's tools in a grid inside its card, below a row of voices if the zone carries a
 * voice_list. A press on a tool is logged with the zone's title as its source.
 */
import { keyed } from '@/components';
import type { HomeToolZone } from '../model/types';
import { ToolCardAnchorList } from './ToolCardAnchorList';
import { logToolClick, ToolGrid, ToolZoneItem } from './ToolZoneItem';
import { ZoneCard } from './ZoneCard';

export const ToolCard = ({ data }: { data: HomeToolZone }) => (
  <ZoneCard zone={data}>
    {data.extra?.voice_list && <ToolCardAnchorList voiceList={data.extra.voice_list} />}
    <ToolGrid>
      {keyed(data.item_list, (tool) => tool.item_id).map(([key, tool]) => (
        <ToolZoneItem
          key={key}
          tool={tool}
          actions={tool.actions}
          onPress={() => logToolClick(tool, data.title)}
        />
      ))}
    </ToolGrid>
  </ZoneCard>
);
