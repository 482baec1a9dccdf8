import type { HomeToolZone } from '../model/types';
import { ToolCardAnchorList } from './ToolCardAnchorList';
import { logToolClick, ToolGrid, ToolTile } from './ToolTile';
import { ZoneCard } from './ZoneCard';

export const ToolCard = ({ data }: { data: HomeToolZone }) => (
  <ZoneCard zone={data}>
    {data.extra?.voice_list && <ToolCardAnchorList voiceList={data.extra.voice_list} />}
    <ToolGrid>
      {data.item_list?.map((tool) => (
        <ToolTile
          key={tool.item_id}
          tool={tool}
          actions={tool.actions}
          onPress={() => logToolClick(tool, data.title)}
        />
      ))}
    </ToolGrid>
  </ZoneCard>
);
