import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { DraftText } from '@/shared/forms/DraftText';
import type { Completion } from './rules';

type Props = { draft: Draft<Completion>; placeholder?: string; editable?: boolean };

export const NotesField = (props: Props) => (
  <DraftText {...props} multiline name="notes" label={wt('kp.notes')} hint={wt('kp.notes_hint')} maxLength={4000} />
);
