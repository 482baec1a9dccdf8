export interface AwardDetail {
  /** Earned credits. */
  award?: number;
  award_source?: string;
  credits?: number;
}

export interface TicketAwardDetail {
  is_high_award: boolean;
  low_award: number;
  high_award: number;
  /** Balance after the reward. */
  credits?: number;
  ticket_name?: string;
  rest_ticket_count?: number;
  /** Credits for the task that earns another ticket. */
  task_ticket_award?: number;
  task_type?: string;
  award_source?: string;
}
