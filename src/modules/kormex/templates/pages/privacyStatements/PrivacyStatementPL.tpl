{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementPL",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="pl" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: oświadczenie o ochronie prywatności</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd („Velmora”) udostępnia firmom witryny internetowe, w których ich pracownicy rezerwują podróże służbowe i zarządzają nimi. Velmora ma siedzibę w Londynie i prowadzi te witryny dla klientów w Europie, obu Amerykach, na Bliskim Wschodzie, w Afryce i w Azji.</p>
      <p align="justify">Niniejsze oświadczenie informuje, jakie dane osobowe zbiera witryna rezerwacyjna, do czego służą, kto je otrzymuje i czego mogą Państwo od nas żądać.</p>
      <p align="justify">Oświadczenie ma charakter informacyjny. Nie stanowi wiążącej gwarancji ani nie tworzy umowy między Państwem a firmą Velmora. Wiążące postanowienia, także te o ochronie danych, znajdują się w umowach między firmą Velmora a jej klientami.</p>
      <p align="justify">Oświadczenie obejmuje następujące tematy:</p>
      <ol>
        <li>Jakie dane są zbierane i jak są wykorzystywane w firmie Velmora</li>
        <li>Kto jeszcze otrzymuje dane</li>
        <li>Jak chronione są dane</li>
        <li>Jak można przeglądać, poprawiać i usuwać swoje dane</li>
        <li>Jak się z nami skontaktować</li>
      </ol>
      <p align="justify">W razie pytań dotyczących danych prosimy najpierw zwrócić się do działu podróży swojej firmy lub do obsługującego ją biura podróży służbowych: wiedzą one, jak witryna została dla Państwa skonfigurowana. Jeśli nie będą mogły pomóc, prosimy napisać do nas na adres podany w punkcie 5.</p>
      <h4>1. Zbieranie informacji i ich wykorzystanie w firmie Velmora</h4>
      <p align="justify">Witryna rezerwacyjna jest prowadzona dla firm będących klientami firmy Velmora oraz dla biur podróży służbowych, które je obsługują. Mogą z niej korzystać tylko uprawnieni użytkownicy: pracownicy tych firm oraz inne osoby, którym firmy te pozwalają podróżować lub organizować podróże w ich imieniu. O tym, kto jest uprawnionym użytkownikiem, decyduje Państwa firma.</p>
      <p align="justify">Każdy uprawniony użytkownik ma profil. Dzięki niemu nie trzeba przy każdej podróży wpisywać tych samych danych, a witryna wie, które zasady podróżowania obowiązują użytkownika w jego firmie i kto zatwierdza jego podróże.</p>
      <p align="justify">Do potwierdzenia rezerwacji linie lotnicze, koleje, hotele i wypożyczalnie samochodów wymagają niektórych danych osobowych: imienia i nazwiska, danych kontaktowych, środka płatności, a w przypadku niektórych podróży danych z paszportu lub dowodu osobistego. Dane te są przechowywane w centrach danych firmy Velmora w Unii Europejskiej. Otrzymujemy je od Państwa, od osoby organizującej Państwa podróże lub z ewidencji pracowników Państwa firmy.</p>
      <h5>Dane nieobowiązkowe</h5>
      <p align="justify">Mogą Państwo dodać dane, które uczynią podróże wygodniejszymi, na przykład preferowane miejsca i posiłki, oraz członkostwo w programach lojalnościowych linii lotniczych, hoteli i wypożyczalni samochodów. Podanie tych danych jest dobrowolne i można dokonywać rezerwacji bez nich. Prosimy pamiętać, że zamówiony posiłek lub usługa może mówić coś o stanie zdrowia lub wyznaniu.</p>
      <p align="justify">Witryna nigdy nie wymaga numeru PESEL ani innego krajowego numeru ubezpieczenia społecznego i odradzamy wpisywanie go w jakimkolwiek polu.</p>
      <h5>Dlaczego dane są zbierane i przekazywane</h5>
      <p align="justify">Wykorzystujemy dane, aby zrealizować to, co zamawiają Państwo w witrynie. W tym celu zlecenia rezerwacji są przekazywane do czterech rodzajów systemów:</p>
      <ul>
        <li>komputerowych systemów rezerwacyjnych, w których rezerwuje się loty, hotele i samochody</li>
        <li>systemów rezerwacyjnych linii lotniczych, kolei i innych dostawców, którzy sprzedają bezpośrednio</li>
        <li>systemów biura podróży służbowych, które wystawia bilety i pomaga w czasie podróży</li>
        <li>systemów, za pomocą których Państwa firma zatwierdza, opłaca i rozlicza podróże</li>
      </ul>
      <p align="justify">Dane z profilu służą także do dostosowania witryny do użytkownika: pokazuje ona najpierw lotnisko, z którego zwykle korzysta, proponuje preferowanych dostawców i posługuje się jego językiem.</p>
      <h5>Analizy i raporty</h5>
      <p align="justify">Analizujemy sposób korzystania z usługi, aby znajdować błędy, planować zasoby i ulepszać witrynę. Na podstawie rezerwacji sporządzamy też raporty dla Państwa firmy, na przykład o kosztach podróży i przestrzeganiu zasad podróżowania.</p>
      <h4>2. Udostępnianie danych innym</h4>
      <p align="justify">Velmora wszędzie stosuje jako standard prawo Unii Europejskiej o ochronie danych, także w krajach, których prawo wymaga mniej. Wszyscy, którzy przetwarzają dane w naszym imieniu, są zobowiązani umową do przestrzegania tego samego standardu.</p>
      <p align="justify">Nasze umowy z klientami określają, co i komu możemy udostępniać. Dane zbiorcze, takie jak liczba podróży między dwoma miastami, są przekazywane tylko wtedy, gdy nikogo nie można na ich podstawie zidentyfikować. W grupie Velmora dane są udostępniane w zakresie, jakiego wymagają raporty dla klientów.</p>
      <h5>Wiadomości wysyłane przez witrynę</h5>
      <p align="justify">Witryna wysyła dane osobowe w trzech sytuacjach:</p>
      <ul>
        <li>gdy rezerwują, zmieniają lub odwołują Państwo podróż oraz gdy podróż wymaga zatwierdzenia</li>
        <li>gdy <b>Import podróży</b> dodaje do Państwa podróży rezerwacje dokonane gdzie indziej, na przykład bezpośrednio w hotelu</li>
        <li>gdy proszą Państwo witrynę o wysłanie komuś planu podróży</li>
      </ul>
      <p align="justify">W zależności od sytuacji dane trafiają do następujących odbiorców:</p>
      <ul>
        <li>do Państwa oraz do osób, które organizują lub zatwierdzają Państwa podróże</li>
        <li>do dostawców usług i biura podróży służbowych, którzy realizują rezerwację</li>
        <li>do innych osób, których adresy wpisują Państwo samodzielnie</li>
      </ul>
      <p align="justify">Jeśli uzgodniono to z Państwa firmą, funkcja Synchronizacja profili utrzymuje również zgodność profilu z bazami danych spoza witryny, takimi jak spis pracowników firmy lub profile w biurze podróży służbowych.</p>
      <h5>Odnośniki do innych witryn</h5>
      <p align="justify">Witryna zawiera odnośniki do witryn innych podmiotów, na przykład do odprawy linii lotniczej. Velmora nie ma wpływu na ich treść ani na to, jak obchodzą się one z danymi, i nie ponosi za nie odpowiedzialności. Prosimy zapoznać się z oświadczeniami o ochronie prywatności tych witryn.</p>
      <h4>3. Bezpieczeństwo danych</h4>
      <p align="justify">Bezpieczeństwo informacji w firmie Velmora ma certyfikat ISO/IEC 27001. Opiera się ono na pisemnych zasadach bezpieczeństwa, które określają, kto może wchodzić do naszych budynków i korzystać z naszych systemów, i co roku jest badane przez niezależnych audytorów.</p>
      <p align="justify">Dane są szyfrowane w drodze między urządzeniem użytkownika, witryną i połączonymi z nią systemami. Przechowywane dane są chronione przed utratą i nieuprawnionym dostępem; numery kart są przechowywane wyłącznie w postaci zaszyfrowanej.</p>
      <h4>4. Prawa użytkownika</h4>
      <p align="justify">Mają Państwo prawo wiedzieć, jakie dane osobowe na Państwa temat przechowujemy, oraz żądać ich poprawienia i usunięcia. Większość z nich można w każdej chwili przejrzeć i zmienić w swoim profilu. Dane rezerwacji, które musimy przechowywać na mocy prawa, można usunąć dopiero po upływie wymaganego okresu.</p>
      <p align="justify">We wszystkich innych sprawach prosimy napisać na adres podany w punkcie 5 i dołączyć kopię dokumentu potwierdzającego tożsamość, aby nikt inny nie otrzymał Państwa danych. Odpowiadamy bezpłatnie i w ciągu miesiąca.</p>
      <h4>5. Kontakt</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Inspektor ochrony danych<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Wielka Brytania
      </p>
      <p align="justify">
        Telefon: +44 20 7946 0112<br>
        Faks: +44 20 7946 0113
      </p>
      <h4>6. Zmiany niniejszego oświadczenia</h4>
      <p align="justify">Gdy oświadczenie się zmienia, nowy tekst pojawia się tutaj, w witrynie. Jeśli zmiana ma znaczenie dla sposobu wykorzystania danych, informujemy o niej wcześniej Państwa firmę i zwracamy na nią uwagę na pierwszej stronie witryny.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
