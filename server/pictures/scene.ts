/*
 * Turns a clip's nested scene into SVG polygons, depth first, so later parts cover earlier ones.
 */
import { type Clip, type ClipName, clips } from '../../scenes/clips.ts';
import type { Scene } from '../../scenes/shapes.ts';

function polygonsOf(scene: Scene, id = 's'): string {
  // The index path gives each part its own gradient id, such as lake-2-0.
  if (Array.isArray(scene))
    return scene.map((part, index) => polygonsOf(part, `${id}-${index}`)).join('');
  const points = scene.points.map((point) => point.map((value) => value.toFixed(1))).join(' ');
  if (typeof scene.fill === 'string') return `<polygon points="${points}" fill="${scene.fill}"/>`;
  const [top, bottom] = scene.fill;
  return `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient><polygon points="${points}" fill="url(#${id})"/>`;
}

/** Draws a clip's scene or only its subject, in a 100 × 100 square. */
export function sceneShapes(clip = '', part: 'scene' | 'subject' = 'scene'): string {
  // Unknown names draw the lake; `hasOwn` also rejects inherited ones such as toString.
  const drawn: Clip = Object.hasOwn(clips, clip) ? clips[clip as ClipName] : clips.lake;
  return polygonsOf(drawn[part] ?? drawn.scene, clip);
}
