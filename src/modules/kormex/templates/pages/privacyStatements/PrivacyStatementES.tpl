{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementES",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="es" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: declaración de privacidad</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd («Velmora») ofrece a las empresas sitios web en los que su personal reserva y gestiona viajes de negocios. Velmora tiene su sede en Londres y explota estos sitios para clientes de Europa, América, Oriente Medio, África y Asia.</p>
      <p align="justify">Esta declaración le indica qué datos personales recoge el sitio web de reservas, para qué se utilizan, quién los recibe y qué puede usted solicitarnos.</p>
      <p align="justify">La declaración tiene carácter informativo. No constituye una garantía vinculante ni crea ningún contrato entre usted y Velmora. Las condiciones vinculantes, incluidas las relativas a la protección de datos, figuran en los contratos entre Velmora y sus clientes.</p>
      <p align="justify">La declaración trata los siguientes temas:</p>
      <ol>
        <li>Qué datos se recogen y cómo se utilizan dentro de Velmora</li>
        <li>Quién más recibe datos</li>
        <li>Cómo se protegen los datos</li>
        <li>Cómo puede consultar, corregir y eliminar sus datos</li>
        <li>Cómo ponerse en contacto con nosotros</li>
      </ol>
      <p align="justify">Si tiene alguna pregunta sobre sus datos, diríjase primero al departamento de viajes de su empresa o a su agencia de viajes de negocios: ellos saben cómo está configurado el sitio para usted. Si no pueden ayudarle, escríbanos a la dirección que figura en la sección 5.</p>
      <h4>1. Recogida de información y su uso dentro de Velmora</h4>
      <p align="justify">El sitio web de reservas funciona para las empresas clientes de Velmora y para las agencias de viajes de negocios que las atienden. Solo pueden utilizarlo los usuarios autorizados: los empleados de esas empresas y otras personas a las que estas permiten viajar u organizar viajes en su nombre. Su empresa decide quién es usuario autorizado.</p>
      <p align="justify">Cada usuario autorizado tiene un perfil. Le evita escribir los mismos datos en cada viaje e indica al sitio qué normas de viaje de su empresa se le aplican y quién aprueba sus viajes.</p>
      <p align="justify">Para confirmar una reserva, las compañías aéreas, los ferrocarriles, los hoteles y las empresas de alquiler de coches exigen algunos datos personales: su nombre, sus datos de contacto, un medio de pago y, en algunos trayectos, los datos de su pasaporte o documento de identidad. Estos datos se almacenan en centros de datos de Velmora situados en la Unión Europea. Los recibimos de usted, de la persona que organiza sus viajes o de los registros de personal de su empresa.</p>
      <h5>Datos opcionales</h5>
      <p align="justify">Puede añadir datos que hagan más cómodos sus viajes, como sus preferencias de asiento y de comida, y sus afiliaciones a programas de fidelización de compañías aéreas, hoteles y empresas de alquiler de coches. Estos datos son voluntarios y puede reservar sin ellos. Tenga en cuenta que una comida o un servicio que solicite puede revelar algo sobre su salud o su religión.</p>
      <p align="justify">El sitio nunca exige un número nacional de seguridad social y le aconsejamos que no lo escriba en ningún campo.</p>
      <h5>Por qué se recogen y se transmiten los datos</h5>
      <p align="justify">Utilizamos sus datos para llevar a cabo lo que usted solicita en el sitio. Con este fin, las órdenes de reserva se transmiten a cuatro tipos de sistemas:</p>
      <ul>
        <li>los sistemas informatizados de reservas, con los que se reservan vuelos, hoteles y coches</li>
        <li>los sistemas de reservas de las compañías aéreas, los ferrocarriles y otros proveedores que venden directamente</li>
        <li>los sistemas de su agencia de viajes de negocios, que emite los billetes y le atiende durante el viaje</li>
        <li>los sistemas con los que su empresa aprueba, paga y contabiliza los viajes</li>
      </ul>
      <p align="justify">Los datos de su perfil sirven también para adaptar el sitio a usted: muestra primero su aeropuerto habitual, le ofrece sus proveedores preferidos y habla su idioma.</p>
      <h5>Análisis e informes</h5>
      <p align="justify">Analizamos cómo se utiliza el servicio para encontrar errores, planificar la capacidad y mejorar el sitio. A partir de las reservas elaboramos también informes para su empresa, por ejemplo sobre el coste de sus viajes y sobre el cumplimiento de sus normas de viaje.</p>
      <h4>2. Comunicación a terceros</h4>
      <p align="justify">Velmora aplica en todas partes la legislación de protección de datos de la Unión Europea como norma propia, incluso en países cuya legislación exige menos. Todos los que tratan datos por cuenta nuestra están obligados por contrato a cumplir la misma norma.</p>
      <p align="justify">Nuestros contratos con los clientes establecen qué podemos comunicar y a quién. Los datos agregados, como el número de viajes entre dos ciudades, solo se transmiten cuando no permiten identificar a nadie. Dentro del grupo Velmora, los datos se comparten en la medida en que lo requieren los informes para los clientes.</p>
      <h5>Comunicaciones del sitio</h5>
      <p align="justify">El sitio envía datos personales en tres ocasiones:</p>
      <ul>
        <li>cuando usted reserva, modifica o cancela un viaje, y cuando un viaje necesita aprobación</li>
        <li>cuando la <b>Importación de viajes</b> añade a sus viajes reservas que usted hizo en otro lugar, por ejemplo directamente en un hotel</li>
        <li>cuando usted pide al sitio que envíe un plan de viaje a alguien</li>
      </ul>
      <p align="justify">Según la ocasión, los datos se envían a estos destinatarios:</p>
      <ul>
        <li>usted y las personas que organizan o aprueban sus viajes</li>
        <li>los proveedores de viajes y la agencia de viajes de negocios que llevan a cabo su reserva</li>
        <li>otras personas cuyas direcciones introduce usted mismo</li>
      </ul>
      <p align="justify">Si así se ha acordado con su empresa, la <b>Sincronización de perfiles</b> mantiene además su perfil al día con bases de datos ajenas al sitio, como el directorio de personal de su empresa o los perfiles de su agencia de viajes de negocios.</p>
      <h5>Enlaces a otros sitios</h5>
      <p align="justify">El sitio contiene enlaces a sitios de terceros, por ejemplo a la facturación de una compañía aérea. Velmora no influye en su contenido ni en la forma en que tratan sus datos, y no asume ninguna responsabilidad por ellos. Lea las declaraciones de privacidad de esos sitios.</p>
      <h4>3. Seguridad de los datos</h4>
      <p align="justify">La seguridad de la información de Velmora está certificada según la norma ISO/IEC 27001. Sigue un marco de seguridad escrito, que determina quién puede entrar en nuestros edificios y utilizar nuestros sistemas, y auditores independientes la examinan cada año.</p>
      <p align="justify">Los datos se cifran en su trayecto entre su dispositivo, el sitio y los sistemas conectados. Los datos almacenados están protegidos contra la pérdida y el acceso no autorizado; los números de tarjeta se almacenan únicamente cifrados.</p>
      <h4>4. Sus derechos</h4>
      <p align="justify">Usted tiene derecho a saber qué datos personales suyos almacenamos, a que se corrijan y a que se eliminen. Puede consultar y modificar la mayoría de ellos en su perfil en cualquier momento. Los datos de reservas que la ley nos obliga a conservar solo pueden eliminarse cuando termina el plazo correspondiente.</p>
      <p align="justify">Para todo lo demás, escriba a la dirección que figura en la sección 5 y adjunte una copia de un documento que acredite su identidad, para que nadie más reciba sus datos. Respondemos gratuitamente y en el plazo de un mes.</p>
      <h4>5. Contacto</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Delegado de protección de datos<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Reino Unido
      </p>
      <p align="justify">
        Teléfono: +44 20 7946 0112<br>
        Fax: +44 20 7946 0113
      </p>
      <h4>6. Cambios en esta declaración</h4>
      <p align="justify">Cuando esta declaración cambia, el nuevo texto aparece aquí, en el sitio. Si un cambio afecta al uso de sus datos, informamos antes a su empresa y lo señalamos en la primera página del sitio.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
