import type { DataQuery } from '@/core/data/useData';
import type { PeopleList, PeoplePerson } from './records';

/** What lies over the list, in the place of the chosen person. */
export type Open = { sheet: 'new' | 'edit' | 'leave' | 'absence' } | { sheet: 'certificate'; code?: string };

export type Reply = { person?: PeoplePerson; code?: string };

/** What the page of the people gives its parts. */
export type Register = {
  list: PeopleList;
  look: () => Promise<PeopleList>;
  change: DataQuery<PeopleList>['change'];
  reload: () => Promise<void>;
  /** Sends a change, and loads the list again. */
  post: (action: string, body: object) => Promise<Reply | undefined>;
  tell: (text: string) => void;
  /** Chooses somebody; 0 for nobody. */
  show: (person: number) => void;
  open: (sheet: Open) => void;
};
