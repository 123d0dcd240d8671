/** What a foreman has booked for a day of the workshop or the site. */
export type Day = {
  work_date: string;
  area: 'shop' | 'site';
  /** It counts in either state. */
  status: 'saved' | 'approved';
  saved_at: string;
  saved_by: string;
  approved_by?: string;
  note: string;
  /** By the id of the person. */
  worker_hours: Record<string, number>;
};
