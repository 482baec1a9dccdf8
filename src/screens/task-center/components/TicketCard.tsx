/*
 * Draws a picture button from the ticket info and hands its task type to the ExperienceTask
 * screen.
 */
import { getImageRatioFromUri, ImageButton } from '@/components';
import { navigate } from '@/services/navigation';
import { radius } from '@/theme';
import type { TicketInfo } from '../model/types';

/** Banner for users without enough tickets. Opens the task that rewards one. */
export function TicketCard({ ticket, width }: { ticket?: TicketInfo; width: number }) {
  const uri = ticket?.ticket_task_image;
  // A present uri implies a ticket, so the second test needs no check for one. If the URL gives no
  // ratio, 3 is used: a width of 360 gives a height of 120.
  if (!uri || ticket.is_enough_ticket) return null;
  return (
    <ImageButton
      source={{ uri }}
      accessibilityLabel="广告体验任务"
      width={width}
      height={width / (getImageRatioFromUri(uri) ?? 3)}
      imageStyle={{ borderRadius: radius.$12 }}
      activeOpacity={0.8}
      onPress={() => navigate('ExperienceTask', { task_type: ticket.task_type })}
    />
  );
}
