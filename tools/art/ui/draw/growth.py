#!/usr/bin/env python3
"""Shows how screens bear German and Russian: sheets/growth.png. Texts only change; no number does."""
import json, os, subprocess, sys
UI = os.path.abspath(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../../../content/art/ui'))
sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
import compose
W = {
 'Daily': ('Täglich', 'Подарок'), 'Piggy': ('Sparschwein', 'Копилка'), 'Settings': ('Einstellungen', 'Настройки'), 'Wheel': ('Glücksrad', 'Колесо'), 'Wardrobe': ('Garderobe', 'Гардероб'),
 'Stories': ('Geschichten', 'Истории'), 'Finds': ('Fundstücke', 'Находки'), 'Store': ('Laden', 'Магазин'), 'The Last Bus': ('Der letzte Bus', 'Последний автобус'),
 'An apron that means it': ('Eine Schürze, die es ernst meint', 'Фартук с серьёзными намерениями'), 'Merge!': ('Verbinden!', 'Соединяй!'),
 'A Room With\nNo Curtains': ('Ein Zimmer\nohne Vorhänge', 'Комната\nбез занавесок'), 'Then somebody lights every lamp.': ('Dann zündet jemand alle Lampen an.', 'А потом кто-то зажжёт все лампы.'),
 'A rug with a past': ('Ein Teppich mit Vergangenheit', 'Коврик с богатым прошлым'), 'Curtains. Finally': ('Vorhänge. Endlich', 'Занавески. Наконец-то'),
 'Sounds': ('Geräusche', 'Звуки'), 'Music': ('Musik', 'Музыка'), 'Vibration': ('Vibration', 'Вибрация'), 'Language': ('Sprache', 'Язык'), 'English': ('Deutsch', 'Русский'),
 'Write to us': ('Schreib uns', 'Написать нам'), 'Privacy': ('Datenschutz', 'Конфиденциальность'), 'Licence': ('Lizenz', 'Лицензия'), 'Version 2.20.00; Content 22000': ('Version 2.20.00; Inhalt 22000', 'Версия 2.20.00; данные 22000'),
 'Serve': ('Servieren', 'Подать'), 'Tap it for pastry and tea.\nEach tap costs 1 energy.': ('Antippen: Gebäck und Tee.\nJeder Tipp kostet 1 Energie.', 'Нажми: выпечка и чай.\nКаждый раз 1 энергия.'),
 'Picnic Case  <color=#D2456A>Lv 4</color>': ('Picknickkoffer  <color=#D2456A>Lv 4</color>', 'Чемоданчик  <color=#D2456A>Ур. 4</color>'),
 'Out of sparks': ('Keine Funken mehr', 'Искры кончились'), 'The box is willing. You are out of energy.': ('Die Kiste will. Dir fehlt die Energie.', 'Ящик не против. Нет энергии.'), 'Free': ('Gratis', 'Бесплатно'),
 '+25 for 5': ('+25 für 5', '+25 за 5'), 'Out of sparks? Try the wheel.': ('Keine Funken? Versuch das Rad.', 'Нет искр? Крути колесо.'), 'Spin': ('Drehen', 'Крутить'),
}
shots = []
for li, lang in enumerate(('de', 'ru')):
    for name in ('home', 'task', 'settings', 'board', 'energy'):
        s = json.load(open(f'{UI}/screens/{name}.json'))
        for e in s['elements']:
            if e.get('text') in W:
                e['text'] = W[e['text']][li]
        n = f'zz-{name}-{lang}'
        json.dump(s, open(f'{UI}/screens/{n}.json', 'w'))
        compose.shoot(n)
        os.unlink(f'{UI}/screens/{n}.json')
        shots.append(f'{UI}/screens/{n}.png')
subprocess.run(['montage', *shots, '-tile', '5x', '-geometry', '375x812+4+4', UI + '/sheets/growth.png'], check=True)
for f in shots:
    os.unlink(f)
