import { useState } from 'react';
import { View } from 'react-native';
import { hrefScore, rowScore } from '../nav/matching';
import { projectCaption } from '../nav/menuSearch';
import type { SerialSection } from '../nav/records';
import type { Route } from '../nav/route';
import { MenuHeading } from './MenuHeading';
import { MenuRow } from './MenuRow';
import { ProjectLine } from './ProjectLine';
import { ProjectRow } from './ProjectRow';
import type { MenuLinks } from './useMenuLinks';

type Props = {
  serial: SerialSection;
  route: Route;
  ctxPid: number;
  open: MenuLinks['open'];
};

/** Series made for stock: each opens to its own menu, one at a time. */
export function SerialMenu({ serial, route, ctxPid, open }: Props) {
  const [openId, setOpenId] = useState(ctxPid);
  const request = serial.new;
  return (
    <>
      <MenuHeading text={serial.label} />
      {serial.rows.map(row => {
        const isOpen = row.id === openId;
        return (
          <View key={row.id}>
            <ProjectRow project={row} isOpen={isOpen} onPress={() => setOpenId(isOpen ? 0 : row.id)} />
            {isOpen && (
              <ProjectLine
                groups={row.groups}
                isOn={item => rowScore(item, route, ctxPid) >= 0}
                go={(href, title) => open(href, title, projectCaption(row))}
              />
            )}
          </View>
        );
      })}
      {request && (
        <MenuRow
          icon="plus"
          label={request.label}
          on={hrefScore(request.href, route, ctxPid) >= 0}
          onPress={() => open(request.href, request.label)}
        />
      )}
    </>
  );
}
