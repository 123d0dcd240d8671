import { fmtDT } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { photoUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import type { WIconName } from '@/kit/WIcon';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { changePart } from '../changePart';
import { usePart } from '../host';
import { Entry } from '../kit';
import type { PartComment } from '../records';
import { nameIn, PART_AREAS } from '../tables';

type Props = {
  comment: PartComment;
  /** Says what it is about. */
  hasArea?: boolean;
};

/** A note, or the result of a check. */
export function CommentRow({ comment, hasArea }: Props) {
  const { base, data: detail, derived, query, tell } = usePart();
  const { id, area, check_result: check, body, photos, created_at, created_by, mine } = comment;
  const isOpen = derived.openNok.includes(comment);

  async function remove() {
    const effect = t('Kayıt parça sayfasından kalkar (sistemde iz olarak kalır).');
    if (!(await confirm(t('Kayıt silinsin mi?'), effect, t('Sil'), true))) return;
    try {
      await changePart(query, () => api(`${base}&a=comment_delete`, { cid: id }));
      tell(t('Silindi'));
    } catch (error) {
      // Perhaps it is gone, and only the answer got lost.
      query.reload();
      throw error;
    }
  }

  const [icon, color] = lookOf(check, isOpen);
  return (
    <Entry
      icon={icon}
      color={color}
      who={created_by}
      at={fmtDT(created_at)}
      onDelete={mine || detail.can_moderate ? remove : undefined}
      pills={
        (hasArea || !!check) && (
          <>
            {hasArea && <Tag text={nameIn(PART_AREAS, area)} />}
            {check === 'ok' && <Tag tone="done" text={t('Uygun')} />}
            {check === 'nok' && (
              <Tag tone={isOpen ? 'late' : 'mut'} text={isOpen ? t('Uygun değil') : t('Uygun değil · kapandı')} />
            )}
          </>
        )
      }
    >
      {!!body && <TrText style={WT.body}>{body}</TrText>}
      <Thumbs
        size={104}
        photos={photos.map(file => ({ uri: photoUrl(`${base}&a=photo&f=${encodeURIComponent(file)}`) }))}
      />
    </Entry>
  );
}

function lookOf(check: PartComment['check_result'], isOpen: boolean): [icon: WIconName, color: string] {
  if (check === 'ok') return ['check', W.ok];
  if (check === 'nok') return ['x', isOpen ? W.red : W.mut];
  return ['msg', W.indT];
}
