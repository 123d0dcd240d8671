import { View } from 'react-native';
import { photoUrl } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Sec } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { RowLink } from '@/shared/rich/RowLink';
import { Photo } from '@/ui/Photo';
import { TrText } from '@/ui/TrText';
import { useDiary } from './host';

const SIZE = 72;

/** The photos of the day. */
export function Photos() {
  const { data: week, day, open } = useDiary();
  const { photos } = day;
  const add = !!week.can_write && (
    <Button sm icon="plus" title={wt('dy.photo_add')} onPress={() => open({ sheet: 'addPhotos' })} />
  );
  return (
    <Sec last title={wt('dy.photos')} right={add}>
      <TrText style={WT.note}>{wt('dy.photos_n', { n: photos.length })}</TrText>
      <View>
        {photos.map(({ id, thumb, caption, at, by, part, pdf }, i) => (
          <RowLink
            key={id}
            isFirst={!i}
            title={caption || wt('dy.photo')}
            subLines={2}
            sub={dotted(at, by, !!part && wt('dy.part_lbl', { p: part }), !pdf && wt('dy.not_in_pdf'))}
            left={<Photo uri={photoUrl(thumb)} w={SIZE} h={SIZE} />}
            onPress={() => open({ sheet: 'photo', id })}
          />
        ))}
      </View>
      {!photos.length && <TrText style={WT.text}>{wt('dy.no_photos')}</TrText>}
    </Sec>
  );
}
