import { StyleSheet, View } from 'react-native';
import { api } from '@/core/server/client';
import { serverText } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Chips } from '@/kit/Chips';
import { DraftText } from '@/shared/forms/DraftText';
import { changePart } from '../changePart';
import { usePart } from '../host';
import type { PartDetail } from '../records';

const MOST_PLACES = 12;

const formOf = ({ unit }: PartDetail) => ({ area: unit.storage ?? '' });

/** Where the part is stored: typed, or one of the places that the project uses. */
export function StorageEdit() {
  const { base, kind, id, data: detail, query, tell } = usePart();
  const draft = useDraft(`storage ${base}`, formOf(detail));
  const { values, isDirty, edit, saveOver } = draft;
  const label = serverText('part.storage', 'Depolandığı alan');
  const places = detail.storage_areas.filter(place => place !== values.area).slice(0, MOST_PLACES);

  async function store() {
    await saveOver({
      look: query.look,
      read: formOf,
      send: ({ area }) => changePart(query, () => api(`${base}&a=storage`, { kind, id, area: area.trim() })),
    });
    tell(serverText('part.storage_saved', 'Kaydedildi.'));
  }

  return (
    <View style={styles.form}>
      <DraftText
        draft={draft}
        name="area"
        maxLength={120}
        accessibilityLabel={label}
        placeholder={serverText('part.storage_ph', 'ör. Atölye · sevk sahası')}
        hint={serverText(
          'part.storage_h',
          'Listeden seçin ya da yazın; yeni yazılan alan projenin listesine eklenir, başka parçada doğrudan seçilir.',
        )}
      />
      <Chips items={places.map(place => [place, place])} onChange={area => edit({ area })} />
      <Button
        sm
        title={t('Kaydet')}
        a11y={`${t('Kaydet')}: ${label}`}
        disabled={!isDirty}
        onPress={store}
        style={styles.save}
      />
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: 10 }, save: { alignSelf: 'flex-start' } });
