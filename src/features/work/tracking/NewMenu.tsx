import { t } from '@/core/texts';
import { ListRow } from '@/features/parts/part/kit';
import type { NewKind } from './create/newUnit';

/** What can be made here. */
export function NewMenu({ onChoose }: { onChoose: (kind: NewKind) => void }) {
  return (
    <>
      <ListRow title={t('Yeni poz')} sub={t("Stückliste'de olmayan tek parça")} onPress={() => onChoose('pos')} />
      <ListRow
        title={t('Yeni takip grubu')}
        sub={t('Birden çok parçayı tek satırda izle')}
        onPress={() => onChoose('group')}
      />
    </>
  );
}
