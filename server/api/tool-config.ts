/*
 * Looks up a tool's name, features and entrance by its tool_id. Features come from textTools,
 * except for one audio tool, whose voice effect icons are made from voiceEffectSigns.
 */
import type { Routes } from '../host/routes.ts';
import { picture } from '../pictures/picture.ts';
import { voiceEffectSigns } from '../pictures/voiceEffects.ts';
import { entranceOf } from '../samples/entrances.ts';
import { textTools } from '../writing/textTools.ts';

function featuresOf(toolId: unknown) {
  // A tool without an entry or without features gets null rather than an error.
  if (toolId !== 'audio_tools_video_change') return textTools[String(toolId)]?.features ?? null;
  // Pairs of id and picture, which become an object keyed by effect id.
  const icons = Object.keys(voiceEffectSigns).map((id) => [id, picture('voiceEffect', { id })]);
  return { voice_effect_icons: Object.fromEntries(icons) };
}

export default {
  '/api/ai-tools/item/config': ({ tool_id }) => ({
    tool_id,
    tool_name: textTools[String(tool_id)]?.name,
    tool_feature_config: featuresOf(tool_id),
    tool_entrance_config: entranceOf(String(tool_id)) ?? null,
  }),
} satisfies Routes;
